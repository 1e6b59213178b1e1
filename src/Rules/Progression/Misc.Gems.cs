namespace Rules;

/// <summary>What the jeweller asks for his work, and how often it succeeds.</summary>
public static partial class Misc
{
    /// <summary>Of a new gem, which is common, or of two that are merged into one of this rarity.</summary>
    public static List<(string Name, int Amount)> getGemPrice(string rarity) => getUpgradePrice(new GemItemData { rarity = rarity, level = -1 });

    /// <summary>In ruby, to have the new gem at once. The last second is free.</summary>
    public static int getGemSpeedupPrice(int seconds) =>
        seconds > 1 ? (int)Math.Ceiling(seconds / 60.0 / Math.Max(1, AppSettings.gems.gems_speedup_min_per_ruby)) : 0;

    /// <summary>In percent.</summary>
    /// <param name="rarity">Of the two gems.</param>
    /// <param name="scroll">The rarity of the scroll that helps, "" for none.</param>
    public static int getMergeChance(string rarity, string scroll) =>
        Math.Clamp(AppSettings.gems.GetMergeBaseChance(rarity) + (scroll.Length > 0 ? AppSettings.gems.GetMergeScrollChance(scroll) : 0), 0, 100);

    /// <summary>Two free gems alike of the highest level make a rarer one; from the rarest nothing more can come.</summary>
    public static bool canMerge(GemItemData first, GemItemData second) =>
        first.id != second.id && IsRipe(first) && IsRipe(second) && (first.rarity, first.keyword) == (second.rarity, second.keyword);

    private static bool IsRipe(GemItemData gem) => !gem.is_binded && gem.level == AppSettings.gems.gems_max_level && gem.rarity != "alien";
}
