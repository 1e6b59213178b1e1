using Engine.Records;

namespace Game.Modes;

/// <summary>The keys owned, under the wallet's names.</summary>
public class MineKeysData
{
    public int keys_silver;
    public int keys_gold;
    public int keys_diamond;
    public int keys_onix;
    public int keys_fire;

    public int GetCount(string kind) => Find(kind)?.Get(this) as int? ?? 0;

    public void SetCount(string kind, int count) => Find(kind)?.Set(this, count);

    private static Field? Find(string kind) => Fields.Of<MineKeysData>().TryFind("keys_" + kind, out var field) ? field : null;
}
