namespace Rules;

/// <summary>"o2_config.json": rules of all offers.</summary>
public class SettingsO2_Config
{
    /// <summary>Goods of which only one offer may stand alone at a time.</summary>
    public List<string> o2conf_duplicate_goods_types = [];
}

/// <summary>What all offers have; how the goods are written tells <see cref="OfferGood"/>.</summary>
public abstract class SettingsO2_Item
{
    public int id;
    public string keyword = "";
    public string goods = "";
    public string icon = "";
}

/// <summary>An offer that is the same for everybody. ";" parts what belongs to its price slots.</summary>
public abstract class SettingsO2_PricedItem : SettingsO2_Item
{
    public string price = "";

    /// <summary>A layout that shows the goods in place of the usual ones.</summary>
    public string skin = "";

    public string bestval_key = "";
    public string bestval_val = "";
}

/// <summary>"o2_fdo.json": the first offers a player gets, one after another.</summary>
public class SettingsO2_Fdo
{
    public List<SettingsO2_FdoItem> items = [];
}

public class SettingsO2_FdoItem : SettingsO2_PricedItem
{
    public int sequence;

    /// <summary>How many seconds it stands.</summary>
    public string expire = "";
}

/// <summary>"o2_trigger.json": offers that an event grants.</summary>
public class SettingsO2_Trigger
{
    public List<SettingsO2_TriggerItem> items = [];
}

public class SettingsO2_TriggerItem : SettingsO2_PricedItem
{
    /// <summary>Offers of one event take turns in this order.</summary>
    public int sequence;

    /// <summary>The events, joined by ",".</summary>
    public string triggers = "";

    /// <summary>How many seconds it stands; empty for an offer that is shown once and waits for an answer.</summary>
    public string expire = "";

    /// <summary>Seconds from its end to the event's next offer.</summary>
    public string cooldown = "";
}

/// <summary>"o2_multi_offers.json": offers with a lower and a higher variant for each level band.</summary>
public class SettingsO2_Multi_Offers
{
    public List<SettingsO2_Multi_OffersItem> items = [];
    public List<SettingsO2_Multi_OffersConfigItem> config = [];
}

public class SettingsO2_Multi_OffersItem : SettingsO2_Item
{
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

public class SettingsO2_Single_OffersItem : SettingsO2_Item
{
    public string level1 = "";
    public string level2 = "";
    public string level3 = "";
    public string level4 = "";
    public string level5 = "";
    public string level6 = "";
    public string level7 = "";
    public string level8 = "";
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

public class SettingsO2_Special_OffersItem : SettingsO2_PricedItem;
