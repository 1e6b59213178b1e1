namespace Rules;

/// <summary>Answer of every purchase in the shop.</summary>
public class ShopBuyData
{
    public int ruby = -1;
    public int coins_add;
    public int ruby_add;
    public int crystals_add;
    public int tokens_add;
    public int gorvinium_add;
    public int dust_add;
    public ShopPartItem? part;
    public int premium_exp;
    public int premium_days;

    /// <summary>After a pack of ruby; see <see cref="MainData.ruby_exp"/>.</summary>
    public Dictionary<string, int>? ruby_exp;
}

/// <summary>Answer of buying what was missing for something else.</summary>
public class CollectedResourcesData
{
    public int ruby = -1;
    public List<CollectedAwardsItem> resources = [];
}

/// <summary>Workshop parts in an award: the wallet's counter and how many.</summary>
public class ShopPartItem
{
    public string key = "";
    public int add;
}
