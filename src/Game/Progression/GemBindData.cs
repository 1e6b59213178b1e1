namespace Game.Progression;

/// <summary>Answer of setting a gem into a socket.</summary>
public class GemBindData
{
    public int ruby = -1;
    public int coins = -1;

    /// <summary>The gem that left the socket, 0 when it was empty.</summary>
    public int prev_gem_id;

    public bool done;
    public int item_id;
    public int gem_id;
    public int gem_index;
}
