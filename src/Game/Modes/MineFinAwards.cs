namespace Game.Modes;

/// <summary>What every finished mine battle brings.</summary>
public class MineFinAwards
{
    public int coins;
    public int ruby;
    public int gorvinium;
    public int crystals;
    public int dust;
    public int tokens;
    public int tal_pts;
}
