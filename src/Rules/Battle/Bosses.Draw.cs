namespace Rules;

/// <summary>Draws the buffs that a player can choose from, and those of a boss.</summary>
public static partial class Bosses
{
    /// <summary>Replaces a boss buff that a weakening has cancelled.</summary>
    public const string CancelledBuff = "null_buff_boss";

    /// <summary>Never drawn: most fights end in rage, so the boss could hardly be beaten.</summary>
    private const string ImmortalityInRage = "immortality_in_rage";

    private const int OfferedBuffs = 3;

    /// <summary>Kinds of buffs that fit on the screen.</summary>
    private const int MaxKinds = 9;

    /// <summary>Buffs that don't get stronger if a player has them twice.</summary>
    private static readonly string[] UniqueBuffs = ["rival_first_miss", "crit_first_turn", "debuff_double_time", "vampire_double", "auto_health"];

    /// <summary>
    /// Starts of the names of boss buffs, from the strongest on. The boss's card lists them in this order, and a weakening
    /// cancels the first one.
    /// </summary>
    private static readonly string[] StrongestFirst =
    [
        "player_buffs_disabled", "vampire_always", "reflect_always", "health_take_", "double_damage_", "crit_even",
        "boss_attack_first", "health_reduction", "debuff_hp", "health", "attack",
    ];

    /// <summary>Draws different buffs that are useful for this hero.</summary>
    /// <param name="refused">Buffs that are only offered again if there are too few others.</param>
    public static List<string> DrawHeroBuffs(Contender hero, IReadOnlyDictionary<string, int> held, Random random, IReadOnlyCollection<string>? refused = null)
    {
        var buffs = Fields.Of<BossBattlePlayerBuffs>().Select(buff => buff.Name)
            .Where(buff => held.ContainsKey(buff) ? !UniqueBuffs.Contains(buff) : held.Count < MaxKinds && IsUseful(buff, hero, held))
            .ToArray();
        random.Shuffle(buffs);
        return [.. buffs.OrderBy(buff => refused?.Contains(buff) == true).Take(OfferedBuffs)];
    }

    /// <summary>Draws different buffs for a boss, without those for elements that its skills don't have.</summary>
    public static List<string> DrawBossBuffs(BossBattleLevel level, Random random)
    {
        var elements = Opponents.SkillsOf(level.skin, LocationOf(level), boss: true).Select(skill => skill.Effect).ToHashSet();
        var buffs = Fields.Of<BossBattleBossBuffs>().Select(buff => buff.Name)
            .Where(buff => buff is not (CancelledBuff or ImmortalityInRage) && !(IsForElement(buff, out var element) && !elements.Contains(element)))
            .ToArray();
        random.Shuffle(buffs);
        return [.. buffs.Take(level.buffs_count).OrderBy(buff => Array.FindIndex(StrongestFirst, buff.StartsWith) is >= 0 and var index ? index : StrongestFirst.Length)];
    }

    private static bool IsUseful(string buff, Contender hero, IReadOnlyDictionary<string, int> held) =>
        buff == "vampire_double" ? held.ContainsKey("vampire") || hero.Stats.ext_vars.vampire > 0
        : buff == "mage" ? hero.Skills.Any(skill => skill.Effect != "physic")
        : !IsForElement(buff, out var element) || hero.Skills.Any(skill => skill.Effect == element);

    /// <summary>True if the buff only affects strikes of one element.</summary>
    private static bool IsForElement(string buff, out string element)
    {
        element = buff[(buff.LastIndexOf('_') + 1)..];
        return buff.StartsWith("double_damage_") || buff.StartsWith("health_take_");
    }
}
