namespace Rules;

/// <summary>The clan's chest: it waits ("wait"), then fills level by level ("inprogress").</summary>
public class ClanChestData
{
    public string key = "";
    public string state = "";

    /// <summary>One entry a chest level; only their number counts.</summary>
    public int[] levels = [0];

    /// <summary>The level reached, 0 for none.</summary>
    public int level;

    /// <summary>What there is and what the next level needs.</summary>
    public int[] progress = [0, 0];

    /// <summary>Seconds left of the phase, counted from <see cref="exp_start"/>.</summary>
    public int stamp;

    /// <summary>The moment of receipt; the client's own.</summary>
    public float exp_start;

    public bool complete;
}

public class ClanChestPageData
{
    public int id;
    public int priv_lvl;
    public ClanChestData? chest;
}
