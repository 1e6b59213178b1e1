using Game.Ui;

namespace Game.Shop;

public class OfferStateChangedEventParam : ISimpleEventParam
{
    public Offer2Data? offerData;
}
