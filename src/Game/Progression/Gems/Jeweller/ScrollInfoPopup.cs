namespace Game;

/// <summary>Describes a scroll.</summary>
public class ScrollInfoPopup : Popup
{
    public LocalizedText titleText = null!;
    public ScrollSlot scrollSlot = null!;
    public RarityPad rarityPad = null!;
    public Label reviewText = null!;

    public override void OnLoad()
    {
        if (popupData?.Get<ScrollInfoOpenData>() is { scrollType.Length: > 0 } data)
        {
            titleText.SetKey("Scroll." + Misc.UppercaseFirst(data.scrollType));
            rarityPad.rarity = data.scrollType;
            scrollSlot.SetRarity(data.scrollType);
            scrollSlot.SetCount(0);
            reviewText.Text = $"{JsonLocalization.Localize("Popup.ScrollChoice.Label_chance_descr")} {Misc.PercentText(AppSettings.gems.GetMergeScrollChance(data.scrollType), "+0")}";
        }
        CompleteLoad();
    }
}
