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

    /// <summary>One waits to be opened.</summary>
    public bool complete;

    /// <summary>The level of that one, while another fills already; 0 stands for <see cref="level"/>.</summary>
    public int complete_level;

    /// <summary>Which of the chests the player gets that waits for him.</summary>
    public int ReadyLevel => Math.Max(1, complete_level > 0 ? complete_level : level);
}

public class ClanChestPageData
{
    public int id;
    public int priv_lvl;
    public ClanChestData? chest;
}
