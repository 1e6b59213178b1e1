namespace Game.Shop;

/// <summary>"o2_multi_offers.json": offers with a lower and a higher variant for each level band.</summary>
public class SettingsO2_Multi_Offers
{
    public List<SettingsO2_Multi_OffersItem> items = [];
    public List<SettingsO2_Multi_OffersConfigItem> config = [];
}

public class SettingsO2_Multi_OffersItem
{
    public int id;
    public string keyword = "";
    public string goods = "";
    public string level1_lo = "";
    public string level1_hi = "";
    public string level2_lo = "";
    public string level2_hi = "";
    public string level3_lo = "";
    public string level3_hi = "";
    public string level4_lo = "";
    public string level4_hi = "";
    public string level5_lo = "";
    public string level5_hi = "";
    public string level6_lo = "";
    public string level6_hi = "";
    public string level7_lo = "";
    public string level7_hi = "";
    public string subtype = "";
    public string icon = "";
}

public class SettingsO2_Multi_OffersConfigItem
{
    public string key = "";
    public string price = "";
    public string bestval_double = "";
    public string bestval_single = "";
}
