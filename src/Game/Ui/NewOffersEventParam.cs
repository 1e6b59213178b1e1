using Game.Shop;

namespace Game.Ui;

public class NewOffersEventParam : ISimpleEventParam
{
    public List<OfferData>? offers;
}
