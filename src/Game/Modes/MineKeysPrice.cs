using Game.Core;

namespace Game.Modes;

/// <summary>The ruby price of a key; a kind without one can't be bought.</summary>
public class MineKeysPrice
{
    public int silver;
    public int gold;
    public int diamond;
    public int onix;
    public int fire;

    public int GetPrice(string kind) => this.GetValue<int>(kind);
}
