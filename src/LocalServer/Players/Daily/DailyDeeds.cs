namespace LocalServer;

/// <summary>What a player has done today, for the leaderboards of the day, and what he has won on those of days before.</summary>
internal sealed class DailyDeeds
{
    public int Day;

    /// <summary>Whom he competes with today: see <see cref="DayTop"/>.</summary>
    public int Group;

    /// <summary>By the words that <see cref="Player.Count"/> knows.</summary>
    public Dictionary<string, int> Counts = [];

    /// <summary>Days on which he has done something, and whose prizes nobody has worked out yet.</summary>
    public List<PastDay> Past = [];

    /// <summary>He has them already, but hasn't heard of it.</summary>
    public List<DailyTopPrize> Prizes = [];

    /// <summary>How often he has won each piece of the set: "key:count" joined by ";".</summary>
    public string Wins = "";

    /// <summary>Something was counted in this request.</summary>
    internal bool HasNews { get; private set; }

    public void StartDay(int level, int day)
    {
        if (Day >= day)
            return;
        if (Counts.Count > 0)
            Past.Add(new() { Day = Day, Group = Group });
        (Day, Group) = (day, DayTop.GroupOf(level));
        Counts.Clear();
    }

    /// <summary>Whether nobody has worked out yet what a day that is over brings him.</summary>
    public bool IsRewardPending(int day) => Day == day || Past.Exists(past => past.Day == day);

    /// <summary>Once the computer's clock has been put back, time goes on from now.</summary>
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
