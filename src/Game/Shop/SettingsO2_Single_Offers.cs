namespace Game.Shop;

/// <summary>"o2_single_offers.json": offers whose amounts and prices go by the player's level band.</summary>
public class SettingsO2_Single_Offers
{
    public List<SettingsO2_Single_OffersItem> items = [];
    public List<SettingsO2_Single_OffersConfigItem> config = [];
}

public class SettingsO2_Single_OffersItem
{
    public int id;
    public string keyword = "";
    public string goods = "";
    public string level1 = "";
    public string level2 = "";
    public string level3 = "";
    public string level4 = "";
    public string level5 = "";
    public string level6 = "";
    public string level7 = "";
    public string level8 = "";
    public string icon = "";
}

public class SettingsO2_Single_OffersConfigItem
{
    public string key = "";
    public string price = "";
    public string bestval = "";
}
