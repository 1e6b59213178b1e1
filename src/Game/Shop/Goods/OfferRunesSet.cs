namespace Game;

/// <summary>Several runes or pets, and what each of them does.</summary>
public class OfferRunesSet : OfferCustomContent
{
    public Node runeItems = null!;
    public Template runeItem = null!;

    protected override void onOfferDataChanged()
    {
        runeItems.DestroyChildren();
        foreach (var good in OfferGood.ReadGroup(offerGoods[0])) runeItem.Create<OfferRuneItem>(runeItems)!.Show(good);
    }
}

/// <summary>One of them.</summary>
public class OfferRuneItem : Component
{
    public OfferItemSlot thing = null!;
    public Label titleText = null!;
    public Label descriptionText = null!;

    /// <summary>The player has it already.</summary>
    public Node checkPanel = null!;

    public void Show(OfferGood good)
    {
        var look = GoodLook.Of(good, new());
        thing.Show(look with { Text = "" });
        titleText.Text = look.Text;
        var (kind, level, effects) = good.Name == "pet"
            ? ("Pet", AppData.petData(good[1])?.level, AppSettings.petData(good[1])?.upgrades)
            : ("Rune", AppData.runeData(good[1])?.level, AppSettings.runeData(good[1])?.upgrades);
        checkPanel.Active = level != null;
        if (effects != null)
            descriptionText.Text = Misc.GetDescription(kind, good[1], Misc.getArrayValue(effects, level ?? 0));
    }
}
