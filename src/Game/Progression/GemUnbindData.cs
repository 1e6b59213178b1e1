namespace Game.Progression;

/// <summary>Answer of taking a gem out of its socket.</summary>
public class GemUnbindData
{
    public int ruby = -1;
    public int coins = -1;
    public int prev_gem_id;
    public bool done;
    public int item_id;
    public int gem_index;
}
