using Game.Core;

namespace Game.Modes;

/// <summary>The keys owned, under the wallet's names.</summary>
public class MineKeysData
{
    public int keys_silver;
    public int keys_gold;
    public int keys_diamond;
    public int keys_onix;
    public int keys_fire;

    public int GetCount(string kind) => this.GetValue<int>("keys_" + kind);

    public void SetCount(string kind, int count) => this.SetValue("keys_" + kind, count);
}
