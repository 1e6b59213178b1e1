namespace Game.Social;

/// <summary>The daily leaderboard in the profile: today's prize and those not yet collected.</summary>
public class TopDailyData
{
    public int exp_time;
    public string win_item = "";

    /// <summary>How often each set item was won: "key:count" joined by ";".</summary>
    public string history = "";

    public TopDailyPrizeData prize = new();
    public TopDailyPrizeData evt_prize = new();
}
