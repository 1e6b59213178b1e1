namespace Rules;

/// <summary>
/// The player's energy at a moment. It comes with the server's clock and has to be moved to the client's before use.
/// </summary>
public class EnergyData
{
    public float count;

    /// <summary>Where regeneration ends; gifts and refills may go beyond.</summary>
    public int limit;

    /// <summary>When <see cref="count"/> was true.</summary>
    public int stamp;

    /// <summary>The time on the clock of <see cref="stamp"/> when the record was made.</summary>
    public int now;

    public int ads_refill;
    public int buy_refill;
    public int buy_baselim;

    /// <summary>The energy of this moment; the client's own.</summary>
    public float currentCount;

    public EnergyData Copy() => (EnergyData)MemberwiseClone();

    /// <summary>Harmless to repeat, as several receivers share one record.</summary>
    public void ToLocalClock(int localNow)
    {
        stamp += localNow - now;
        now = localNow;
        currentCount = count;
    }

    /// <summary>
    /// Brings <see cref="currentCount"/> up to date. Returns the seconds until the next point, 0 when none will come.
    /// </summary>
    public int Regenerate(int localNow, int secondsPerPoint)
    {
        if (count >= limit || secondsPerPoint <= 0)
        {
            currentCount = count;
            return 0;
        }
        var passed = Math.Max(localNow - stamp, 0);
        currentCount = Math.Min(count + passed / secondsPerPoint, limit);
        return currentCount < limit ? secondsPerPoint - passed % secondsPerPoint : 0;
    }
}

/// <summary>Answer of an energy refill.</summary>
public class EnergyBuyData
{
    public EnergyData? energy;

    // The new balances; below 0 they stay as they are.
    public int coins = -1;
    public int ruby = -1;

    public int tokens_add;
}

public class UpdateEnergyData
{
    public EnergyData? energy;
}

/// <summary>"energy.json": how energy comes back.</summary>
public class SettingsEnergy
{
    public int energy_seconds_const;

    /// <summary>Where a full meter ends.</summary>
    public int limit = 50;

    /// <summary>What a new player has beyond it, so that his first evening doesn't end early.</summary>
    public int first_day;

    public int ads_count;
    public int[] enlarge_prices = [];
    public int mega_count;
    public string mega_price = "";
    public float[] arena_bronze = [];
    public float[] arena_silver = [];
    public float[] arena_gold = [];
    public float[] arena_platinum = [];
    public float[] arena_diamond = [];
    public float[] arena_master = [];
    public float[] arena_grandmaster = [];
    public float[] arena_titan = [];
    public float[] refill_prices = [];
}
