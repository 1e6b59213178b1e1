namespace Game.Progression;

public class UpgradeGemData
{
    public int coins = -1;
    public int dust = -1;
    public int new_lvl;
    public int id;

    public bool isDone => new_lvl != 0;
}
