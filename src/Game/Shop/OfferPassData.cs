namespace Game.Shop;

public class OfferPassData
{
    public int season_level;
}
