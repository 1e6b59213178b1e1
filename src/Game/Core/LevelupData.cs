namespace Game.Core;

public class LevelupData
{
    public int level;
    public int tal_pts;
    public int coins;

    /// <summary>What happens to energy: 2 adds <see cref="energy"/>, 3 nothing, any other value fills it up.</summary>
    public int flag;

    public int energy;
}
