namespace Game.Shop;

/// <summary>Workshop parts in an award: the wallet's counter and how many.</summary>
public class ShopPartItem
{
    public string key = "";
    public int add;
}
