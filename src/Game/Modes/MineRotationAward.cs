namespace Game.Modes;

/// <summary>One of the awards that mine battles fill up in turn.</summary>
public class MineRotationAward
{
    public int idx;
    public int limit;
    public string type = "";
    public string value = "";
}
