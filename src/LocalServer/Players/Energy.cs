namespace LocalServer;

/// <summary>What fights cost. It comes back by itself up to a limit; gifts and refills may go beyond.</summary>
internal sealed class Energy
{
    public float Count;

    /// <summary>When the count was true.</summary>
    public int Stamp;

    /// <summary>Refills bought so far.</summary>
    public int Bought;

    /// <summary>Refills by video on the day that <see cref="AdsDay"/> names.</summary>
    public int Ads;

    public int AdsDay;

    /// <summary>What was added to the usual limit for good.</summary>
    public int Enlarged;

    private int Limit => AppSettings.energy.limit + Enlarged;

    /// <summary>Once the computer's clock has been put back, energy grows from now on, not only when it is that late again.</summary>
    public void ClampTimes(int now) => Stamp = Math.Min(Stamp, now);

    public void Spend(int amount, int now)
    {
        Update(now);
        if (Count < amount)
            throw new Refused(Code.NoEnergy, value: Json.Write(ToData(now)));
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

    /// <summary>Counts one more refill by video; false when today's are used up.</summary>
    public bool TryCountAd(int now)
    {
        if (AdsToday(now) >= AppSettings.global.energy_ads_refill_max)
            return false;
        (Ads, AdsDay) = (AdsToday(now) + 1, Days.Of(now));
        return true;
    }

    public EnergyData ToData(int now)
    {
        var (count, stamp) = ValuesAt(now);
        return new() { count = count, limit = Limit, stamp = stamp, now = now, ads_refill = AdsToday(now), buy_refill = Bought };
    }

    private void Update(int now) => (Count, Stamp) = ValuesAt(now);

    /// <summary>What has come back by now, and since when the next point does: the part of it that is there isn't lost.</summary>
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
