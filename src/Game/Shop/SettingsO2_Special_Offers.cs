namespace Game.Shop;

/// <summary>"o2_special_offers.json": offers of special days.</summary>
public class SettingsO2_Special_Offers
{
    public List<SettingsO2_Special_OffersItem> items = [];
}

public class SettingsO2_Special_OffersItem
{
    public int id;
    public string keyword = "";
    public string goods = "";
    public string price = "";
    public string skin = "";
    public string icon = "";
    public string bestval_key = "";
    public string bestval_val = "";
}
