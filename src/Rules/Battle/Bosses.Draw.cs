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
    private static readonly string[] UniqueBuffs =
        ["rival_first_miss", "crit_first_turn", "debuff_double_time", "vampire_double", "auto_health"];

    /// <summary>Buffs that raise one of the hero's chances. At 100% they are of no more use.</summary>
    private static readonly string[] ChanceBuffs = ["block", "debuff", "reflect", "dodge", "crit_chance", "vampire"];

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
    public static List<string> DrawHeroBuffs(
        Contender hero, IReadOnlyDictionary<string, int> held, Random random, IReadOnlyCollection<string>? refused = null)
    {
        var buffs = Fields.Of<BossBattlePlayerBuffs>().Select(buff => buff.Name).Where(CanOffer).ToArray();
        random.Shuffle(buffs);
        return [.. buffs.OrderBy(buff => refused?.Contains(buff) == true).Take(OfferedBuffs)];

        bool CanOffer(string buff)
        {
            if (IsAtLimit(buff))
                return false;
            if (held.ContainsKey(buff))
                return !UniqueBuffs.Contains(buff);
            return held.Count < MaxKinds && IsUseful(buff, hero, held);
        }

        bool IsAtLimit(string buff)
        {
            var added = HeroBuffValue(buff, held.GetValueOrDefault(buff));
            return buff == "resist_global"
                ? Resistances.All(resistance => hero.Stats.ext_vars.GetValue<float>(resistance) + added >= MaxHeroResistance)
                : ChanceBuffs.Contains(buff) && hero.Stats.ext_vars.GetValue<float>(buff) + added >= 100;
        }
    }

    /// <summary>Draws different buffs for a boss, without those for elements that its skills don't have.</summary>
    public static List<string> DrawBossBuffs(BossBattleLevel level, Random random)
    {
        var skills = Opponents.SkillsOf(level.skin, LocationOf(level), boss: true).ToList();
        var buffs = Fields.Of<BossBattleBossBuffs>().Select(buff => buff.Name).Where(CanDraw).ToArray();
        random.Shuffle(buffs);
        return [.. buffs.Take(level.buffs_count).OrderBy(StrengthRank)];

        bool CanDraw(string buff) =>
            buff is not (CancelledBuff or ImmortalityInRage)
            && (ElementOf(buff) is not { } element || skills.Exists(skill => skill.Effect == element));

        static int StrengthRank(string buff)
        {
            var index = Array.FindIndex(StrongestFirst, buff.StartsWith);
            return index < 0 ? StrongestFirst.Length : index;
        }
    }

    private static bool IsUseful(string buff, Contender hero, IReadOnlyDictionary<string, int> held) => buff switch
    {
        "vampire_double" => held.ContainsKey("vampire") || hero.Stats.ext_vars.vampire > 0,
        "mage" => hero.Skills.Any(skill => skill.Effect != "physic"),
        _ => ElementOf(buff) is not { } element || hero.Skills.Any(skill => skill.Effect == element),
    };

    /// <summary>The element of a buff that only affects strikes of one; null for all other buffs.</summary>
    private static string? ElementOf(string buff)
    {
        var isForElement = buff.StartsWith("double_damage_") || buff.StartsWith("health_take_");
        return isForElement ? buff[(buff.LastIndexOf('_') + 1)..] : null;
    }
}
