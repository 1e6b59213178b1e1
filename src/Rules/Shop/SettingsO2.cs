namespace Rules;

/// <summary>"o2_config.json": settings for all offers.</summary>
public class SettingsO2_Config
{
    /// <summary>Kinds of goods for which a player has only one offer at a time, not counting offers with several kinds.</summary>
    public List<string> o2conf_duplicate_goods_types = [];
}

/// <summary>Common fields of all offers. See <see cref="OfferGood"/> for the format of the goods.</summary>
public abstract class SettingsO2_Item
{
    public int id;
    public string keyword = "";
    public string goods = "";
    public string icon = "";
}

/// <summary>An offer that is the same for all players. ";" separates the values of different prices.</summary>
public abstract class SettingsO2_PricedItem : SettingsO2_Item
{
    public string price = "";

    /// <summary>Layout that shows the goods; "" for the standard one.</summary>
    public string skin = "";

    public string bestval_key = "";
    public string bestval_val = "";
}

/// <summary>"o2_fdo.json": a new player's first offers, one after the other.</summary>
public class SettingsO2_Fdo
{
    public List<SettingsO2_FdoItem> items = [];
}

public class SettingsO2_FdoItem : SettingsO2_PricedItem
{
    public int sequence;

    /// <summary>In seconds.</summary>
    public string expire = "";
}

/// <summary>"o2_trigger.json": offers that start with an event.</summary>
public class SettingsO2_Trigger
{
    public List<SettingsO2_TriggerItem> items = [];
}

public class SettingsO2_TriggerItem : SettingsO2_PricedItem
{
    /// <summary>Order of the offers for the same event.</summary>
    public int sequence;

    /// <summary>Names of the events, joined by ",".</summary>
    public string triggers = "";

    /// <summary>In seconds; "" for an offer that is shown only once.</summary>
    public string expire = "";

    /// <summary>Seconds from its end until the event's next offer.</summary>
    public string cooldown = "";
}

/// <summary>"o2_multi_offers.json": offers with a low and a high price for each range of player levels.</summary>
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

/// <summary>"o2_single_offers.json": offers with one price for each range of player levels.</summary>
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

/// <summary>"o2_special_offers.json": offers for special days.</summary>
public class SettingsO2_Special_Offers
{
    public List<SettingsO2_Special_OffersItem> items = [];
}

public class SettingsO2_Special_OffersItem : SettingsO2_PricedItem;
