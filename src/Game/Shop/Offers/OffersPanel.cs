namespace Game;

/// <summary>
/// The strip of offers on the main screen. It also shows a new offer by itself, once and where the player has nothing else in
/// hand: one in a visit, while the others wait as icons.
/// </summary>
public class OffersPanel : Component
{
    private const int MostIcons = 4;

    /// <summary>Who leaves the game open comes back to it after so many seconds.</summary>
    private const int Visit = 6 * 3600;

    private const string ShownAt = "OfferShownAt";

    public Node itemsContainer = null!;
    public Template itemTemplate = null!;

    /// <summary>The player has a look at the main screen, and nobody explains anything to him.</summary>
    private bool IsQuiet => Node.Shown && IsNewVisit && GuideController.Instance?.isTeaching != true
        && Node.Above<Popup>() is { } main && PopupManager.Instance.IsOnTop(main) && PopupManager.Instance.GetLoadingPopup() == null;

    private static bool IsNewVisit => LocalStorageController.session.GetInt(ShownAt) is var at && (at == 0 || Time.Real > at + Visit);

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
        LocalStorageController.session.Set(ShownAt, 1 + (int)Time.Real);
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
