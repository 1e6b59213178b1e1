namespace Rules;

/// <summary>An offer of the first generation.</summary>
public class OfferData
{
    public int id;
    public int off_id;
    public int exp_time;
    public int time_left;
    public int buy_cnt;
    public string buffer = "";
}

/// <summary>An offer of the older screens; the meaning of <c>value</c> depends on the type.</summary>
public class OfferItemData
{
    public int id;
    public string title_key = "";
    public string type = "";
    public string value = "";
    public string trigger_value = "";
    public string preview_icon = "";
    public string preview_bg = "";
    public int prcnt;
}

/// <summary>An offer's goods: their names, and beside each its whole text.</summary>
public class OfferGoodsData
{
    public List<string> goodsNamesArr = [];
    public List<string> goodsDataArr = [];
}

public class OfferSlotsData
{
    public List<CharacterItemData>? items;
}

/// <summary>Answer of buying an offer of the first generation.</summary>
public class OfferBuyData
{
    public int oda_id;
    public string chest = "";
    public int premium_exp;
    public int coins_add;
    public int ruby_add;
    public int crystals_add;
    public int gorvinium_add;
    public List<CharacterItemData>? chest_items;
    public int[] ids = [];
    public List<CollectedAwardsItem> rewards = [];
}

public class OfferPassData
{
    public int season_level;
}

public class OfferSkipData
{
    public bool done;
}

/// <summary>"offers.json": the offers of the older offer screens.</summary>
public class SettingsOffers
{
    public List<OfferItemData> items = [];
}
