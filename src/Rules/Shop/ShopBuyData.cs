namespace Rules;

/// <summary>Answer to all purchases in the shop.</summary>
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

    /// <summary>Sent after buying a pack of ruby: see <see cref="MainData.ruby_exp"/>.</summary>
    public Dictionary<string, int>? ruby_exp;
}

/// <summary>Answer to buying missing resources.</summary>
public class CollectedResourcesData
{
    public int ruby = -1;
    public List<CollectedAwardsItem> resources = [];
}

/// <summary>Parts for the workshop: their name in the wallet and their number.</summary>
public class ShopPartItem
{
    public string key = "";
    public int add;
}
