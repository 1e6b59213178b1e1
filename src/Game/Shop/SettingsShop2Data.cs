namespace Game.Shop;

/// <summary>"shop2.json": the shop.</summary>
public class SettingsShop2Data
{
    public List<SettingsShop2ChestItem> shop2_chests = [];
    public List<SettingsShop2ResItem> shop2_coins = [];
    public List<SettingsShop2ResItem> shop2_crystals = [];
    public List<SettingsShop2ResItem> shop2_gorvinium = [];
    public List<SettingsShop2ResItem> shop2_ruby = [];
    public List<SettingsShop2ResItem> shop2_dust = [];
    public List<SettingsShop2ResItem> shop2_tokens = [];
    public List<string> shop2_advert = [];
    public List<SettingsShop2ConvItem> shop2_resources_conv = [];
    public string[] shop2_premium_1 = ["", ""];
    public string[] shop2_premium_2 = ["", ""];
    public int shop2_premium_award_ruby;
    public int shop2_premium_award_coins;
    public int shop2_premium_award_crystals;
    public int shop2_premium_award_gorvinium;
}

public class SettingsShop2ChestItem
{
    public string key = "";
    public string type = "";
    public int price;
    public int time;
    public int premium;
}

/// <summary>The rate at which a missing resource is bought with ruby.</summary>
public class SettingsShop2ConvItem
{
    public string type = "";
    public float value;
    public float prcnt;
}
