namespace Rules;

/// <summary>Items as they come out of chests: fit for the hero's level, rarer ones with more to them.</summary>
public static class Loot
{
    /// <summary>A prize is the most useful of this many items.</summary>
    private const int PrizeChoices = 3;

    private const int MostStats = 4;

    public static readonly string[] Elements = ["physic", "fire", "ice", "electric", "poison"];

    /// <summary>The kinds of gems, each for the sockets of its kind.</summary>
    public static readonly string[] Sockets =
        ["attack", "health", "crit_chance", "dodge", "block", "resist_all", "vampire", "reflect", "debuff"];

    /// <summary>The contents of a chest; an unknown kind holds what the first one does.</summary>
    public static List<CharacterItemData> Open(string chest, int heroLevel, Random random)
    {
        var kind = Misc.chestData(chest);
        return [.. Enumerable.Range(0, kind.count).Select(_ => Make(OneOf(Wardrobe.Slots, random), Draw(kind.rarity_chances, random), heroLevel, random, kind.ahead))];
    }

    /// <summary>
    /// The same for a chest that was bought or won as a prize. With a <see cref="SettingsChestsItemData.prize_ahead"/> its items
    /// are further ahead and for different slots, and each is the most useful of several with the same rarity.
    /// </summary>
    /// <param name="gain">By how many percent an item would make the hero stronger.</param>
    public static List<CharacterItemData> OpenPrize(string chest, int heroLevel, Func<CharacterItemData, int> gain, Random random)
    {
        var kind = Misc.chestData(chest);
        if (kind.prize_ahead == 0)
            return Open(chest, heroLevel, random);
        var ahead = kind.ahead + (kind.prize_ahead - kind.ahead) * heroLevel / AppSettings.lut.max_level;
        var items = new List<CharacterItemData>();
        while (items.Count < kind.count)
        {
            var rarity = Draw(kind.rarity_chances, random);
            var slots = Wardrobe.Slots.Where(slot => !items.Exists(item => item.slottype == slot)).ToArray();
            items.Add(Enumerable.Range(0, PrizeChoices).Select(_ => Make(OneOf(slots, random), rarity, heroLevel, random, ahead)).MaxBy(gain)!);
        }
        return items;
    }

    /// <param name="ahead">By how many percent of the hero's level it is better than others.</param>
    public static CharacterItemData Make(string slot, string rarity, int heroLevel, Random random, int ahead = 0)
    {
        var item = new CharacterItemData
        {
            slottype = slot,
            rarity = rarity,
            itemkey = Wardrobe.KeyOf(slot, rarity, heroLevel),
            level = LevelOf(rarity, heroLevel, ahead),
            level_wmin = heroLevel,
            skill = new() { key = SkillOf(slot) },
        };
        Roll(item, random);
        return item;
    }

    /// <summary>The level of an item that this hero finds.</summary>
    public static int LevelOf(string rarity, int heroLevel, int ahead = 0) =>
        heroLevel + heroLevel * ahead / 100 + AppSettings.lut.rarity_shift.GetValue<int>(rarity);

    /// <summary>Leaves all to chance that makes one item better than another of its kind. Its stars stay.</summary>
    public static void Roll(CharacterItemData item, Random random)
    {
        var stats = StatsOf(item.slottype, Rank(item), random);
        RollValue(item, random);
        RollSkill(item, random);
        item.ext_vars = new() { count = stats.Count, vars = stats };
        item.gems = SocketsOf(item.rarity, random);
    }

    /// <summary>What an item of this level and with these stars is worth at least and at most.</summary>
    public static (int Lowest, int Highest) ValuesOf(string slot, int level, int stars = 0)
    {
        var plain = Misc.lutItemsBaseval(slot, level);
        var lowest = Misc.lutItemsUpgradeToStar(slot, level, 0, stars, plain);
        return (lowest, lowest + Math.Max(0, Misc.lutItemsBaseval(slot, level + 1) - plain - 1));
    }

    /// <summary>Another value of those that such an item can have, if there is one.</summary>
    public static void RollValue(CharacterItemData item, Random random)
    {
        var (lowest, highest) = ValuesOf(item.slottype, item.level, item.stars);
        var count = highest - lowest + 1;
        var old = count > 1 && item.value >= lowest && item.value < lowest + count ? item.value - lowest : count;
        var drawn = random.Next(old < count ? count - 1 : count);
        item.value = lowest + (drawn < old ? drawn : drawn + 1);
    }

    public static void RollSkill(CharacterItemData item, Random random) =>
        item.skill = new() { key = item.skill.key, effect = OneOf(Elements, random), prcnt = 80 + 12 * Rank(item) + random.Next(15) };

    /// <summary>Puts a stat that the item hasn't got in the place of one that it has. If there is none left, the old one gets a new number.</summary>
    public static CharacterItemVars RollStat(CharacterItemData item, int place, Random random)
    {
        var stats = item.ext_vars.vars!;
        var most = MostOf(item.slottype);
        var free = Stats(most).Where(stat => !stats.Exists(old => old.name == stat.Name)).ToArray();
        var chosen = free.Length > 0 ? free[random.Next(free.Length)] : Stats(most).First(stat => stat.Name == stats[place].name);
        return stats[place] = MakeStat(chosen, most, Rank(item), random);
    }

    public static GemItemData MakeGem(string rarity, Random random) => new() { keyword = OneOf(Sockets, random), rarity = rarity };

    /// <summary>Every slot strikes in its own way.</summary>
    public static string SkillOf(string slot) => slot switch
    {
        "weapon" => "slash",
        "gloves" => "uppercut",
        "shoulders" => "push",
        "boots" => "kick",
        "shield" => "shield_bash",
        "helmet" => "horns",
        "chest" => "rotate",
        _ => "crack",
    };

    private static string Draw(RarityFloatData chances, Random random)
    {
        var draw = random.NextDouble() * 100;
        foreach (var rarity in Misc.rarities)
            if ((draw -= chances.GetValue<float>(rarity)) < 0)
                return rarity;
        return Misc.rarities[0];
    }

    /// <summary>As many stats as the rarity's rank, each up to the most that the slot can carry.</summary>
    private static List<CharacterItemVars> StatsOf(string slot, int rank, Random random)
    {
        var most = MostOf(slot);
        var stats = Stats(most).ToArray();
        random.Shuffle(stats);
        return [.. stats.Take(Math.Min(rank, MostStats)).Select(stat => MakeStat(stat, most, rank, random))];
    }

    private static CharacterExtVars MostOf(string slot) => AppSettings.extVars.GetValue<CharacterExtVars>(slot + "_vars")!;

    private static IEnumerable<Field> Stats(CharacterExtVars most) => Fields.Of<CharacterExtVars>().Where(stat => (float)stat.Get(most)! > 0);

    private static CharacterItemVars MakeStat(Field stat, CharacterExtVars most, int rank, Random random) => new()
    {
        name = stat.Name,
        value = MathF.Ceiling((float)stat.Get(most)! * (0.3f + 0.1f * rank + 0.2f * random.NextSingle())),
    };

    private static int Rank(CharacterItemData item) => Array.IndexOf(Misc.rarities, item.rarity);

    private static CharacterItemGems SocketsOf(string rarity, Random random)
    {
        var count = AppSettings.gems.gems_item_max_sockets.GetCount(rarity);
        return new() { count = count, vars = [.. Enumerable.Range(0, count).Select(_ => new CharacterItemGemVars { name = OneOf(Sockets, random) })] };
    }

    public static string OneOf(string[] words, Random random) => words[random.Next(words.Length)];
}
