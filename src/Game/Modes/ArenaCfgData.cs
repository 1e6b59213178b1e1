namespace Game.Modes;

/// <summary>The figures of one arena league.</summary>
public class ArenaCfgData
{
    public string name = "";
    public int division;
    public int level;
    public int win_coins;
    public int jump_coins;
    public int jump_cups;
    public int jump_tal_pts;
    public int jump_gorvinium;
}
