namespace Game;

/// <summary>The older offers that the player has: a list of them, and the card of the chosen one.</summary>
public class OffersController : Component
{
    public Node itemsContainer = null!;
    public Template offerPreview = null!;
    public Node offerContainer = null!;

    /// <summary>Whose card is seen.</summary>
    public int currentOffer { get; private set; }

    /// <summary>Shows this one; the first of them if it has gone, and nothing any more after the last.</summary>
    public void setCurrentOffer(int id)
    {
        var offers = AppData.olderOffers.FindAll(static offer => offer.exp_time != OwnOffers.Once);
        itemsContainer.DestroyChildren();
        if ((offers.Find(offer => offer.id == id) ?? offers.FirstOrDefault()) is not { } chosen)
        {
            Node.Above<Popup>()!.Close(forced: true);
            return;
        }
        foreach (var offer in offers)
        {
            var preview = offerPreview.Create<OfferIconItem>(itemsContainer)!;
            (preview.Node.Name, preview.offerData) = ($"offer_{offer.id}", offer);
            var button = preview.Node.Below<SelectableButton>()!;
            (button.selected, button.action) = (offer == chosen, () => setCurrentOffer(offer.id));
        }
        // The card follows its offer by itself.
        if (chosen.id == currentOffer) return;
        currentOffer = chosen.id;
        offerContainer.DestroyChildren();
        OfferInfo.Create(chosen, offerContainer);
    }

    protected override void OnCreate() => this.Listen("offerStateChanged", _ => setCurrentOffer(currentOffer));
}
