namespace LocalServer;

/// <summary>
/// Counts what a player does today, for the leaderboards of the day. Remembers earlier days until their rewards are given, and
/// rewards until the game has shown them.
/// </summary>
internal sealed class DailyDeeds
{
    public int Day;

    /// <summary>The group of players with whom he competes today: see <see cref="DailyTop"/>.</summary>
    public int Group;

    /// <summary>By the keywords of <see cref="Player.Count"/>.</summary>
    public Dictionary<string, int> Counts = [];

    /// <summary>Earlier days on which the player has done something, and whose rewards aren't given yet.</summary>
    public List<PastDay> Past = [];

    /// <summary>Rewards that the player has received, but that the game hasn't shown yet.</summary>
    public List<DailyTopPrize> Prizes = [];

    /// <summary>How often the player has won each piece of the set: "key:count" joined by ";".</summary>
    public string Wins = "";

    /// <summary>Something was counted in this request.</summary>
    internal bool HasNews { get; private set; }

    public void StartDay(int level, int day)
    {
        if (Day >= day)
            return;
        if (Counts.Count > 0)
            Past.Add(new() { Day = Day, Group = Group });
        Day = day;
        Group = DailyTop.GroupOf(level);
        Counts.Clear();
    }

    /// <summary>True if the player's reward for this day isn't given yet. It may be that there is none for him.</summary>
    public bool IsRewardPending(int day) => Day == day || Past.Exists(past => past.Day == day);

    /// <summary>Makes today the current day if the clock was put back: see <see cref="Player.ClampTimes"/>.</summary>
    public void ClampTimes(int today)
    {
        Day = Math.Min(Day, today);
        Past.RemoveAll(past => past.Day >= today);
    }

    public void Count(string deed, int amount)
    {
        if (amount <= 0)
            return;
        Counts[deed] = Counts.GetValueOrDefault(deed) + amount;
        HasNews = true;
    }

    public int Score(SettingsDayTop top) => top.deeds.Split(',').Sum(deed => Counts.GetValueOrDefault(deed));
}

internal sealed class PastDay
{
    public int Day;
    public int Group;
}

internal sealed class DailyTopPrize
{
    public int Day;
    public bool IsEvent;
    public TopDailyPrizeData Prize = new();
}
