namespace Game;

/// <summary>
/// What an offer does for something that the player has. He may choose another one of the same rarity: the server fits the
/// offer to that, and the card begins anew.
/// </summary>
public abstract class OfferUpgrade : OfferCustomContent
{
    private bool selecting;

    public OfferItemSlot thing = null!;
    public Label? descrText;
    public Growth? growth;

    /// <summary>Not there where there is no choice.</summary>
    public Node? changeButton;

    protected OfferGood Good => OfferGood.ReadGroup(offerGoods[0])[0];

    protected CharacterItemData? Item => bufferData.items.FirstOrDefault();

    protected virtual bool NeedsSockets => false;

    /// <summary>Bound to the button beside the thing.</summary>
    public virtual void onChangeItemClick()
    {
        selecting = true;
        PopupManager.Instance.Open(PopupType.ITEM_SELECT, new ItemSelectOpenData { rarity = Item!.rarity, withGemSlotsOnly = NeedsSockets });
    }

    protected virtual bool Improves(CharacterItemData item) => true;

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<ItemSelectEventParam>("onItemSelected", chosen =>
        {
            if (selecting && AppData.items.Find(item => item.id == chosen.id) is { } own)
            {
                if (Improves(own)) Exchange("offerChangeItemData", "itm_id", own.id);
                else HintsController.Instance?.show(JsonLocalization.Localize("Hint.Offer_useless"));
            }
            selecting = false;
        });
    }

    /// <summary>Back from the choice. Whoever has chosen nothing may choose an item for something else later.</summary>
    protected override void OnEnable() => selecting = false;

    protected void Exchange(string request, string field, int id)
    {
        var offer = new Dictionary<string, string> { ["off_type"] = offerData.off_type, ["off_id"] = offerData.off_id.ToString() };
        NetworkController.Instance?.doRequest(request, "main/offer2_chg_item", new(offer) { [field] = id.ToString() }, sendData: offer);
    }
}
