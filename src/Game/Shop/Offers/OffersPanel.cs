namespace Game;

/// <summary>
/// The icons of the player's offers on the main screen. It also opens the screen of a new offer by itself, one in each visit,
/// when nothing else needs the player's attention.
/// </summary>
public class OffersPanel : Component
{
    private const int MaxIcons = 4;

    /// <summary>Seconds after which a new visit begins, for players who leave the game open.</summary>
    private const int VisitSeconds = 6 * 3600;

    private const string ShownAtKey = "OfferShownAt";

    public Node itemsContainer = null!;
    public Template itemTemplate = null!;

    /// <summary>
    /// True if a new offer may open its screen: none was shown in this visit, and the player looks at the main screen outside of
    /// lessons.
    /// </summary>
    private bool CanShowOffer =>
        Node.IsShown
        && IsNewVisit
        && GuideController.Instance?.IsTeaching != true
        && Node.FindAbove<Popup>() is { } main
        && PopupManager.Instance.IsOnTop(main)
        && PopupManager.Instance.GetLoadingPopup() == null;

    private static bool IsNewVisit
    {
        get
        {
            var shownAt = LocalStorageController.session.GetInt(ShownAtKey);
            return shownAt == 0 || Time.Real > shownAt + VisitSeconds;
        }
    }

    protected override void OnCreate()
    {
        // Without lastNotify, as the last record may be from before a restart, and older than the profile.
        this.Listen<Offers2Data>(static answer => OwnOffers.ReplaceAll(answer.offers2));
        this.Listen("profileLevelChanged", static _ => OwnOffers.RemoveObsolete());
        this.Listen("offerStateChanged", _ => Show());
    }

    protected override void OnUpdate()
    {
        if (AppData.newOffers is not [var offer, ..] || !CanShowOffer)
            return;
        AppData.newOffers.Remove(offer);
        // Never 0, which stands for a visit without an offer.
        LocalStorageController.session.Set(ShownAtKey, 1 + (int)Time.Real);
        var screen = offer.exp_time == OwnOffers.ShownOnce ? PopupType.OFFER_ONCE : PopupType.OFFER;
        PopupManager.Instance.Open(screen, new OfferOpenData { offer2Data = offer });
    }

    private void Show()
    {
        var offers = AppData.profileData.offers2;
        AppData.newOffers = OffersShown.FindNew(offers);
        itemsContainer.DestroyChildren();
        var withEnd = offers.FindAll(static offer => offer.exp_time != OwnOffers.ShownOnce);
        foreach (var offer in Enumerable.Reverse(withEnd).Take(MaxIcons))
            itemTemplate.Create<OfferIconItem>(itemsContainer)!.offerData = offer;
    }
}
