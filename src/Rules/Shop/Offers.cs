namespace Rules;

/// <summary>An offer from "offers.json" that the player has.</summary>
public class OfferData
{
    public int id;
    public int off_id;
    public int exp_time;
    public int time_left;
    public int buy_cnt;
    public string buffer = "";
}

/// <summary>An offer in "offers.json". The format of <c>value</c> depends on its type: see <see cref="OlderOffers"/>.</summary>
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

/// <summary>Names of an offer's goods, and their full texts at the same index.</summary>
public class OfferGoodsData
{
    public List<string> goodsNamesArr = [];
    public List<string> goodsDataArr = [];
}

public class OfferSlotsData
{
    public List<CharacterItemData>? items;
}

/// <summary>Answer to buying an offer from "offers.json".</summary>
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

/// <summary>"offers.json": the older offers.</summary>
public class SettingsOffers
{
    public List<OfferItemData> items = [];
}
