using Engine.Records;

namespace Game.Progression;

/// <summary>The merge scrolls owned; there are none for "alien".</summary>
public class ScrollJewelryData
{
    public int scrolls_common;
    public int scrolls_uncommon;
    public int scrolls_rare;
    public int scrolls_epic;
    public int scrolls_legendary;

    public int GetCount(string rarity) => Find(rarity)?.Get(this) as int? ?? 0;

    public void SetCount(string rarity, int count) => Find(rarity)?.Set(this, count);

    private static Field? Find(string rarity) => Fields.Of<ScrollJewelryData>().TryFind("scrolls_" + rarity, out var field) ? field : null;
}
