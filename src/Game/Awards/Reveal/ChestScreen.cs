namespace Game;

/// <summary>What is told of a chest before it is opened: its name, how many things it holds, and how rare they may be.</summary>
public class ChestScreen : Component
{
    public Label nameText = null!;
    public LocalizedText itemsCount = null!;
    public Node chancesContainer = null!;

    /// <summary>Has a "Rarity" and a "Value".</summary>
    public Template rarityItem = null!;

    /// <summary>Hears the button. A tap anywhere else does the same.</summary>
    public Action? onOpen { get; set; }

    public void Open() => onOpen?.Invoke();

    /// <param name="hasMore">A present lies on top.</param>
    public void Show(string chest, bool hasMore)
    {
        var config = Misc.chestData(chest);
        nameText.Text = JsonLocalization.Localize("Chest." + Misc.UppercaseFirst(chest));
        itemsCount.setKey("ItemScreen.Label_items", config.count + (hasMore ? "+1" : ""));
        itemsCount.Node.Active = config.count > 1;
        chancesContainer.Active = chest != "free_chest";
        Misc.ShowChances(chest, chancesContainer, rarityItem);
    }
}
