namespace Rules;

/// <summary>Draws properties of an item again.</summary>
public static partial class Loot
{
    /// <summary>Rerolls an item's value, skill, stats and sockets. Its level and stars stay.</summary>
    public static void RollItem(CharacterItemData item, Random random)
    {
        var stats = DrawStats(item.slottype, RarityIndex(item), random);
        RollValue(item, random);
        RollSkill(item, random);
        item.ext_vars = new() { count = stats.Count, vars = stats };
        item.gems = DrawSockets(item.rarity, random);
    }

    /// <summary>Rerolls the value. The new one differs from the old one, unless only one value is possible.</summary>
    public static void RollValue(CharacterItemData item, Random random) =>
        item.value = DrawOther(item.value, ValueRangeOf(item), random);

    /// <summary>Rerolls the skill's element and percent. At least one of them changes.</summary>
    public static void RollSkill(CharacterItemData item, Random random)
    {
        var (old, element, lowest) = (item.skill, PickOne(Elements, random), 80 + 12 * RarityIndex(item));
        var percent = DrawOther(element == old.effect ? old.prcnt : -1, (lowest, lowest + 14), random);
        item.skill = new() { key = old.key, effect = element, prcnt = percent };
    }

    /// <summary>
    /// Replaces a stat by one that the item doesn't have. If it has all of them, the stat gets another value, like
    /// <see cref="RollValue"/>.
    /// </summary>
    public static void RollStat(CharacterItemData item, CharacterItemVars stat, Random random)
    {
        if (StatRangeOf(item, stat.name) is { } range)
        {
            stat.value = DrawOther((int)stat.value, range, random);
            return;
        }
        var missing = MissingStats(item);
        var drawn = CreateStat(missing[random.Next(missing.Length)], MaxValuesFor(item.slottype), RarityIndex(item), random);
        (stat.name, stat.value) = (drawn.name, drawn.value);
    }

    /// <summary>Lowest and highest value that a reroll can bring.</summary>
    public static (int Lowest, int Highest) ValueRangeOf(CharacterItemData item) =>
        ValueRangeOf(item.slottype, item.level, item.stars);

    /// <summary>Lowest and highest value that a reroll can give a stat. Null if it replaces the stat by another one.</summary>
    public static (int Lowest, int Highest)? StatRangeOf(CharacterItemData item, string name)
    {
        if (MissingStats(item).Length > 0)
            return null;
        var (max, rank) = (MaxValuesFor(item.slottype).GetValue<float>(name), RarityIndex(item));
        // At exactly 0 and 1, rounding errors could lead to the next number.
        return (GetStatValue(max, rank, 0.001f), GetStatValue(max, rank, 0.999f));
    }

    /// <summary>The stats of the item's slot that the item doesn't have.</summary>
    private static Field[] MissingStats(CharacterItemData item) =>
        [.. StatsOf(MaxValuesFor(item.slottype)).Where(stat => item.ext_vars.vars?.Exists(old => old.name == stat.Name) != true)];

    /// <summary>Draws a number that differs from the old one, unless only one is possible.</summary>
    private static int DrawOther(int old, (int Lowest, int Highest) range, Random random)
    {
        var (lowest, highest) = range;
        var count = highest - lowest + 1;
        var excludesOld = count > 1 && old >= lowest && old <= highest;
        var drawn = lowest + random.Next(excludesOld ? count - 1 : count);
        return excludesOld && drawn >= old ? drawn + 1 : drawn;
    }
}
