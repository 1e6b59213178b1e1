namespace Game;

/// <summary>The card of an offer, or of something bought that can still be used.</summary>
public partial class OfferInfo : Component
{
    /// <summary>The offer's price groups, as the configuration writes them.</summary>
    public string[] offerGoods { get; set; } = [];

    public Offer2Data offerData { get; set; } = new();

    /// <summary>The offer's texts begin with "Offer." and this.</summary>
    public string offerTitleKey { get; set; } = "";

    public bool contentAutoUpdate { get; set; } = true;

    /// <summary>Leaves room for the button that closes the screen.</summary>
    public bool shortTitle { get; set; }

    /// <summary>The screen that shows nothing but this card.</summary>
    public Popup? ownerPopup { get; set; }

    /// <summary>The layouts that can show an offer, the best one first.</summary>
    public static List<string> getTemplateName(Offer2Data offer) => [];

    public void UpdateOfferDataAsync(Offer2Data offer)
    {
    }

    /// <param name="skinOverride">The layout that shows the goods, or "".</param>
    public void UpdateStoreDataAsync(Store2Data store, string skinOverride)
    {
    }
}
