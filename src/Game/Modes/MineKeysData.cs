namespace Game.Modes;

/// <summary>The keys owned, under the wallet's names.</summary>
public class MineKeysData
{
    public int keys_silver;
    public int keys_gold;
    public int keys_diamond;
    public int keys_onix;
    public int keys_fire;
}
