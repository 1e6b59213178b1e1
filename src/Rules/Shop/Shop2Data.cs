namespace Rules;

/// <summary>Answer of "shop2": how the shop stands for the player. What has a price stands in <see cref="SettingsShop2Data"/>.</summary>
public class Shop2Data
{
    /// <summary>Seconds until the daily chest can be had again.</summary>
    public int daily_exp;

    /// <summary>Seconds of premium left; see <see cref="MainData.premium"/>.</summary>
    public int premium_exp;

    /// <summary>The videos that count towards the chest for videos, and the seconds until the next one does.</summary>
    public int advert_count;
    public int advert_exp;

    /// <summary>The coins that a video adds to the last fight's, and how many such videos there are.</summary>
    public int[] batt_bonus = [0, 0];

    /// <summary>Free rerolls in the workshop, and how many of them came for videos today.</summary>
    public int reroll_count;
    public int reroll_ads;

    /// <summary>What the quest for a video brings beside its own coins.</summary>
    public int ads_quest_coins;

    public QuestData ads_quest_data = new();

    /// <summary>When the answer came, in seconds since start-up; the client's own.</summary>
    public float start_time;
}
