namespace Game.Shop;

public class BuyResourcesData
{
}
