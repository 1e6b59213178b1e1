namespace Game;

/// <summary>
/// The strip of offers on the main screen. It also shows each new offer once: where the player has nothing else in hand, and
/// never several in a row.
/// </summary>
public class OffersPanel : Component
{
    private const int MostIcons = 4;

    /// <summary>Seconds of peace after an offer.</summary>
    private const double Pause = 300;

    private double lastShown = double.NegativeInfinity;

    public Node itemsContainer = null!;
    public Template itemTemplate = null!;

    /// <summary>The player has a look at the main screen, and nobody explains anything to him.</summary>
    private bool IsQuiet => Node.Shown && Time.Real - lastShown > Pause && GuideController.Instance?.isTeaching != true
        && Node.Above<Popup>() is { } main && PopupManager.Instance.IsOnTop(main) && PopupManager.Instance.GetLoadingPopup() == null;

    protected override void OnCreate()
    {
        // The bus outlives the scene: what it had last is older than the profile.
        this.Listen<Offers2Data>(static answer => OwnOffers.Replace(answer.offers2));
        this.Listen("profileLevelChanged", static _ => OwnOffers.Check());
        this.Listen("offerStateChanged", _ => Show());
    }

    protected override void OnUpdate()
    {
        if (AppData.newOffers is not [var offer, ..] || !IsQuiet) return;
        AppData.newOffers.Remove(offer);
        lastShown = Time.Real;
        PopupManager.Instance.Open(offer.exp_time == OwnOffers.Once ? PopupType.OFFER_ONCE : PopupType.OFFER, new OfferOpenData { offer2Data = offer });
    }

    private void Show()
    {
        var offers = AppData.profileData.offers2;
        AppData.newOffers = OffersShown.Unseen(offers);
        itemsContainer.DestroyChildren();
        foreach (var offer in Enumerable.Reverse(offers).Where(static offer => offer.exp_time != OwnOffers.Once).Take(MostIcons))
            itemTemplate.Create<OfferIconItem>(itemsContainer)!.offerData = offer;
    }
}
