namespace Game.Shop;

/// <summary>An offer's goods: their names, and beside each its whole text.</summary>
public class OfferGoodsData
{
    public List<string> goodsNamesArr = [];
    public List<string> goodsDataArr = [];
}
