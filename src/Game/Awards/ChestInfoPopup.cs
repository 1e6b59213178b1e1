namespace Game;

/// <summary>What a kind of chest holds: how many items, and the chance of each rarity.</summary>
public class ChestInfoPopup : Popup
{
    public Label chestName = null!;
    public Image chestImage = null!;
    public LocalizedText chestQtyText = null!;
    public Node rarityContainer = null!;

    /// <summary>Has a "Rarity" and its "Value".</summary>
    public Template rarityItem = null!;

    public override void OnLoad()
    {
        show(popupData?.Get<ChestInfoOpenData>()?.chestType ?? "");
        CompleteLoad();
    }

    public override void OnUpdateData() => show(popupData?.Get<ChestInfoOpenData>()?.chestType ?? "");

    private void show(string chestType)
    {
        var chest = Misc.chestData(chestType);
        chestName.Text = JsonLocalization.Localize("Chest." + Misc.UppercaseFirst(chestType));
        if (Misc.GetChestSprite(chestType) is { } picture) chestImage.Sprite = picture;
        chestQtyText.setValue(chest.count.ToString());
        Misc.ShowChances(chestType, rarityContainer, rarityItem);
    }
}
