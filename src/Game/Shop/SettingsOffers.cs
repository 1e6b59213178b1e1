namespace Game.Shop;

/// <summary>"offers.json": the offers of the older offer screens.</summary>
public class SettingsOffers
{
    public List<OfferItemData> items = [];
}
