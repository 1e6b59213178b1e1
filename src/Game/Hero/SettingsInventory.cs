namespace Game.Hero;

/// <summary>"inventory.json": the size of the inventory. The game goes by "global.json".</summary>
public class SettingsInventory
{
    public int items_limit;
    public int enlarge_items_cnt;
    public int enlarge_buy_limit;
    public int[] buy_prices = [];
}
