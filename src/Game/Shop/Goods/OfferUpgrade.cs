namespace Game;

/// <summary>
/// Base of offers that improve something the player has. The player may choose another item or gem of the same rarity: the server
/// then changes the offer, and the card is built again.
/// </summary>
public abstract class OfferUpgrade : OfferCustomContent
{
    private bool isSelecting;

    public OfferItemSlot thing = null!;
    public Label? descrText;
    public Growth? growth;

    /// <summary>Null if the layout offers no choice.</summary>
    public Node? changeButton;

    protected OfferGood Good => OfferGood.ParseGroup(offerGoods[0])[0];

    protected CharacterItemData? Item => bufferData.items.FirstOrDefault();

    protected virtual bool NeedsSockets => false;

    /// <summary>Lets the player choose another item for this offer.</summary>
    public virtual void onChangeItemClick()
    {
        isSelecting = true;
        var choice = new ItemSelectOpenData { rarity = Item!.rarity, withGemSlotsOnly = NeedsSockets };
        // If the player chooses none, one that he chooses later for something else must not change this offer.
        PopupManager.Instance.Open(PopupType.ITEM_SELECT, choice)?.OnClose = () => isSelecting = false;
    }

    protected virtual bool CanImprove(CharacterItemData item) => true;

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<ItemSelectEventParam>("onItemSelected", chosen =>
        {
            if (isSelecting && AppData.items.Find(item => item.id == chosen.id) is { } own)
                OnItemSelected(own);
        });
    }

    protected void RequestChange(string request, string field, int id)
    {
        var form = offerData.RequestFields;
        form[field] = id.ToString();
        NetworkController.Instance?.doRequest(request, "main/offer2_chg_item", form, sendData: offerData.RequestFields);
    }

    private void OnItemSelected(CharacterItemData item)
    {
        if (CanImprove(item))
            RequestChange("offerChangeItemData", "itm_id", item.id);
        else
            HintsController.Instance?.show(JsonLocalization.Localize("Hint.Offer_useless"));
    }
}
