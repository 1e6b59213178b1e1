namespace Game.Shop;

/// <summary>A pack of a resource.</summary>
public class SettingsShop2ResItem
{
    public int key;
    public int amount;
    public string price = "";
    public int bonus;
    public string special = "";
    public string bestval_key = "";
    public string bestval_val = "";
}
