namespace Rules;

/// <summary>Answer to "shop2": the player's state in the shop. Prices are in <see cref="SettingsShop2Data"/>.</summary>
public class Shop2Data
{
    /// <summary>Seconds until the next daily chest.</summary>
    public int daily_exp;

    /// <summary>Seconds of premium left; see <see cref="MainData.premium"/>.</summary>
    public int premium_exp;

    /// <summary>See <see cref="MainData.ruby_exp"/>.</summary>
    public Dictionary<string, int>? ruby_exp;

    /// <summary>Videos watched for the chest for videos, and seconds until the next one counts.</summary>
    public int advert_count;
    public int advert_exp;

    /// <summary>Coins that a video adds to those of the last fight, and number of such videos left.</summary>
    public int[] batt_bonus = [0, 0];

    /// <summary>Free rerolls in the workshop, and number of those that the player got for videos today.</summary>
    public int reroll_count;
    public int reroll_ads;

    /// <summary>Coins that the quest for watching a video gives in addition to its own.</summary>
    public int ads_quest_coins;

    public QuestData ads_quest_data = new();

    /// <summary>Time at which the answer arrived, in seconds since the game started. Set by the client.</summary>
    public float start_time;
}
