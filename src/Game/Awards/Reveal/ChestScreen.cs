namespace Game;

/// <summary>Describes a closed chest: its name, the number of items, and the chances of their rarities.</summary>
public class ChestScreen : Component
{
    public Label nameText = null!;
    public LocalizedText itemsCount = null!;
    public Node chancesContainer = null!;

    /// <summary>Needs a "Rarity" and a "Value".</summary>
    public Template rarityItem = null!;

    /// <summary>Runs when the button is tapped. A tap anywhere else opens the chest, too.</summary>
    public Action? onOpen { get; set; }

    public void Open() => onOpen?.Invoke();

    /// <param name="hasMore">The chest holds a gift in addition.</param>
    public void Show(string chest, bool hasMore)
    {
        var config = Misc.chestData(chest);
        nameText.Text = JsonLocalization.Localize("Chest." + Misc.UppercaseFirst(chest));
        itemsCount.SetKey("ItemScreen.Label_items", config.count + (hasMore ? "+1" : ""));
        itemsCount.Node.Active = config.count > 1;
        chancesContainer.Active = chest != "free_chest";
        Misc.ShowChances(chest, chancesContainer, rarityItem);
    }
}
