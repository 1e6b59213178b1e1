namespace LocalServer;

/// <summary>What fights cost. It comes back by itself up to a limit; gifts and refills may go beyond.</summary>
internal sealed class Energy
{
    public float Count = Limit;

    /// <summary>When the count was true.</summary>
    public int Stamp;

    /// <summary>Refills bought so far.</summary>
    public int Bought;

    /// <summary>Refills by video on the day that <see cref="AdsDay"/> names.</summary>
    public int Ads;

    public int AdsDay;

    private const int Limit = 50;
    private const int Day = 24 * 60 * 60;

    public int Missing(int now) => Math.Max(0, Limit - (int)MathF.Round(Current(now)));

    public void Spend(int amount, int now)
    {
        if (Current(now) < amount)
            throw new Refused(Code.NoEnergy, value: Json.Write(Send(now)));
        Count -= amount;
    }

    public void Add(int amount, int now) => Count = Current(now) + amount;

    public void Fill(int now) => Count = Math.Max(Current(now), Limit);

    /// <summary>Counts one more refill by video; false when today's are used up.</summary>
    public bool TakeAds(int now)
    {
        if (AdsToday(now) >= AppSettings.global.energy_ads_refill_max)
            return false;
        (Ads, AdsDay) = (AdsToday(now) + 1, now / Day);
        return true;
    }

    public EnergyData Send(int now) => new()
    {
        count = Current(now),
        limit = Limit,
        stamp = Stamp,
        now = now,
        ads_refill = AdsToday(now),
        buy_refill = Bought,
    };

    /// <summary>Brings the count up to date. The part of a point that has come back already isn't lost.</summary>
    private float Current(int now)
    {
        var passed = now - Stamp;
        var seconds = AppSettings.energy.energy_seconds_const;
        if (Count < Limit && seconds > 0 && passed > 0)
        {
            Count = Math.Min(Count + passed / seconds, Limit);
            Stamp = now - passed % seconds;
        }
        if (Count >= Limit || passed < 0)
            Stamp = now;
        return Count;
    }

    private int AdsToday(int now) => AdsDay == now / Day ? Ads : 0;
}
