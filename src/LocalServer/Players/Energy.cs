namespace LocalServer;

/// <summary>Energy, which fights cost. It grows back up to a limit; gifts and refills may exceed the limit.</summary>
internal sealed class Energy
{
    /// <summary>Points at the time <see cref="Stamp"/>.</summary>
    public float Count;

    public int Stamp;

    /// <summary>Refills bought so far.</summary>
    public int Bought;

    /// <summary>Refills for videos on the day <see cref="AdsDay"/>.</summary>
    public int Ads;

    public int AdsDay;

    /// <summary>Points that forever buffs add to the usual limit.</summary>
    public int Enlarged;

    private int Limit => AppSettings.energy.limit + Enlarged;

    /// <summary>Lets energy grow from now on if the clock was put back: see <see cref="Player.ClampTimes"/>.</summary>
    public void ClampTimes(int now) => Stamp = Math.Min(Stamp, now);

    public void Spend(int amount, int now)
    {
        Update(now);
        if (Count < amount)
            throw new Refused(ErrorCode.NoEnergy, value: Json.Write(ToData(now)));
        Count -= amount;
    }

    public void Add(int amount, int now)
    {
        Update(now);
        Count += amount;
    }

    public void Fill(int now)
    {
        Update(now);
        Count = Math.Max(Count, Limit);
    }

    /// <summary>Counts a refill for a video; false if today's are used up.</summary>
    public bool TryCountAd(int now)
    {
        if (AdsToday(now) >= AppSettings.global.energy_ads_refill_max)
            return false;
        Ads = AdsToday(now) + 1;
        AdsDay = Days.Of(now);
        return true;
    }

    public EnergyData ToData(int now)
    {
        var (count, stamp) = ValuesAt(now);
        return new() { count = count, limit = Limit, stamp = stamp, now = now, ads_refill = AdsToday(now), buy_refill = Bought };
    }

    private void Update(int now) => (Count, Stamp) = ValuesAt(now);

    /// <summary>
    /// The points now, and the time from which the next one counts: seconds towards an unfinished point are kept.
    /// </summary>
    private (float Count, int Stamp) ValuesAt(int now)
    {
        var passed = now - Stamp;
        var seconds = AppSettings.energy.energy_seconds_const;
        if (Count >= Limit || passed < 0)
            return (Count, now);
        if (seconds <= 0)
            return (Count, Stamp);
        var count = Count + passed / seconds;
        return count < Limit ? (count, now - passed % seconds) : (Limit, now);
    }

    private int AdsToday(int now) => AdsDay == Days.Of(now) ? Ads : 0;
}
