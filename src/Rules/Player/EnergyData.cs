namespace Rules;

/// <summary>
/// The player's energy. Its times are those of the server's clock until <see cref="ToLocalClock"/> converts them.
/// </summary>
public class EnergyData
{
    public float count;

    /// <summary>Energy regenerates up to this limit. Gifts and refills may exceed it.</summary>
    public int limit;

    /// <summary>Time at which <see cref="count"/> was right, in seconds.</summary>
    public int stamp;

    /// <summary>Time at which the server sent the record, on the same clock as <see cref="stamp"/>.</summary>
    public int now;

    public int ads_refill;
    public int buy_refill;
    public int buy_baselim;

    /// <summary>Energy at the last call of <see cref="Regenerate"/>. Not sent by the server.</summary>
    public float currentCount;

    public EnergyData Copy() => (EnergyData)MemberwiseClone();

    /// <summary>
    /// Converts the times to the client's clock. Several receivers share one record, so a second call must change nothing.
    /// </summary>
    public void ToLocalClock(int localNow)
    {
        stamp += localNow - now;
        now = localNow;
        currentCount = count;
    }

    /// <summary>Updates <see cref="currentCount"/>.</summary>
    /// <returns>Seconds until the next point, 0 if energy doesn't regenerate.</returns>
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

/// <summary>Answer to an energy refill.</summary>
public class EnergyBuyData
{
    public EnergyData? energy;

    // New balances; -1 if unchanged.
    public int coins = -1;
    public int ruby = -1;

    public int tokens_add;
}

public class UpdateEnergyData
{
    public EnergyData? energy;
}

/// <summary>"energy.json": regeneration and refills of energy.</summary>
public class SettingsEnergy
{
    /// <summary>Seconds in which a point regenerates.</summary>
    public int energy_seconds_const;

    /// <summary>Energy up to which a player regenerates.</summary>
    public int limit = 50;

    /// <summary>Extra energy of a new player, for a longer first session.</summary>
    public int first_day;

    /// <summary>Points of a refill for a video.</summary>
    public int ads_count;

    public int[] enlarge_prices = [];

    /// <summary>Points of a refill for ruby.</summary>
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
