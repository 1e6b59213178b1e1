namespace Rules;

/// <summary>
/// The clan's chest. In the state "inprogress" it fills level by level, in "wait" the next one hasn't started yet.
/// </summary>
public class ClanChestData
{
    public string key = "";
    public string state = "";

    /// <summary>One entry for each level. Only their number matters.</summary>
    public int[] levels = [0];

    /// <summary>Level reached, 0 for none.</summary>
    public int level;

    /// <summary>Progress towards the next level, and the progress that it needs.</summary>
    public int[] progress = [0, 0];

    /// <summary>Seconds until the state changes, counted from <see cref="exp_start"/>.</summary>
    public int stamp;

    /// <summary>Time at which the answer arrived, in seconds since the game started. Set by the client.</summary>
    public float exp_start;

    /// <summary>The player can open a chest.</summary>
    public bool complete;

    /// <summary>Level of the chest that the player can open; 0 if it is <see cref="level"/>, or without such a chest.</summary>
    public int complete_level;

    /// <summary>Level of the chest that the player can open, at least 1.</summary>
    public int ReadyLevel => Math.Max(1, complete_level > 0 ? complete_level : level);
}

public class ClanChestPageData
{
    public int id;
    public int priv_lvl;
    public ClanChestData? chest;
}
