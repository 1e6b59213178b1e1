namespace Game;

/// <summary>Shows one offer: a new one, for the first time. One that has an end can be looked at again in the shop.</summary>
public class OfferPopup : Popup
{
    private Offer2Data offerData = new();

    /// <summary>As large as the card in it.</summary>
    public Node offerContainer = null!;

    public override void OnLoad()
    {
        Show();
        CompleteLoad();
    }

    public override void OnUpdateData() => Show();

    public override void closePopup(Node? sender = null)
    {
        // It doesn't come again, and so wants an answer.
        if (offerData.exp_time == OwnOffers.Once) onSkipOfferClick();
        else base.closePopup(sender);
    }

    public void onSkipOfferClick() => Open(PopupType.CONFIRM, new ConfimOpenData(
        JsonLocalization.Localize("Popup.SkipOffer.Label_descr"), offerSkip, title: JsonLocalization.Localize("Popup.SkipOffer.Title")));

    private void offerSkip()
    {
        // It may have ended while he was asked.
        if (!Exists) return;
        var offer = new Dictionary<string, string> { ["off_type"] = offerData.off_type, ["off_id"] = offerData.off_id.ToString() };
        networkController?.doBackgroundRequest("offerSkipData", "main/offer2_skip", offer, sendData: offer);
        Close();
    }

    private void Show()
    {
        offerContainer.DestroyChildren();
        var wanted = popupData?.Get<OfferOpenData>()?.offer2Data;
        if (wanted == null || OwnOffers.Find(wanted) is not { } offer
            || OfferInfo.getTemplateName(offer).Select(static name => Layouts.Find("Shop/Offers/" + name)).FirstOrDefault(static layout => layout != null) is not { } layout)
        {
            Close(forced: true);
            return;
        }
        offerData = offer;
        OffersShown.Add(offer);
        var card = layout.Create<OfferInfo>(offerContainer)!;
        card.ownerPopup = this;
        card.UpdateOfferDataAsync(offer);
    }
}
