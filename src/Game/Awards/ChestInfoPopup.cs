namespace Game;

/// <summary>The content of a kind of chest: the number of items, and the chance of each rarity.</summary>
public class ChestInfoPopup : Popup
{
    public Label chestName = null!;
    public Image chestImage = null!;
    public LocalizedText chestQtyText = null!;
    public Node rarityContainer = null!;

    /// <summary>Needs a "Rarity" and a "Value".</summary>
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
        if (Misc.GetChestSprite(chestType) is { } picture)
            chestImage.Sprite = picture;
        chestQtyText.setValue(chest.count.ToString());
        Misc.ShowChances(chestType, rarityContainer, rarityItem);
    }
}
