namespace Game.Shop;

public class OfferSkipData
{
    public bool done;
}
