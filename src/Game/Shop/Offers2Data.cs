namespace Game.Shop;

/// <summary>The offers that any answer may bring.</summary>
public class Offers2Data
{
    public List<Offer2Data> offers2 = [];
}
