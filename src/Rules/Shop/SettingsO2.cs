namespace Rules;

/// <summary>"o2_config.json": rules of all offers.</summary>
public class SettingsO2_Config
{
    /// <summary>Goods of which only one offer may stand alone at a time.</summary>
    public List<string> o2conf_duplicate_goods_types = [];
}

/// <summary>"o2_fdo.json": the first offers a player gets, one after another.</summary>
/// <remarks>
/// In all offers ";" parts the price slots, "," the goods of a slot and ":" the fields of a good.
/// </remarks>
public class SettingsO2_Fdo
{
    public List<SettingsO2_FdoItem> items = [];
}

public class SettingsO2_FdoItem
{
    public int id;
    public string keyword = "";
    public string goods = "";
    public string price = "";
    public string icon = "";
    public string bestval_key = "";
    public string bestval_val = "";
    public int sequence;
    public string expire = "";
}

/// <summary>"o2_trigger.json": offers that an event grants.</summary>
public class SettingsO2_Trigger
{
    public List<SettingsO2_TriggerItem> items = [];
}

public class SettingsO2_TriggerItem
{
    public int id;
    public string keyword = "";
    public int sequence;
    public string goods = "";
    public string triggers = "";
    public string price = "";
    public string skin = "";
    public string icon = "";
    public string bestval_key = "";
    public string bestval_val = "";
    public string expire = "";
    public string cooldown = "";
}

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
