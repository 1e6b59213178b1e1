namespace Rules;

/// <summary>The strength of the game's own fighters, measured in plain items of a level.</summary>
public static partial class Opponents
{
    /// <summary>What their strikes do, in percent of their attack.</summary>
    public const int Skill = 100;

    private const int LastCampaignLevel = 150;
    private const int LevelsInCampaign = 32;
    private const int LevelsInLaterRounds = 14;

    /// <summary>How much stronger than plain items opponents become, as heroes do.</summary>
    private const float Growth = 1.55f;

    /// <summary>The same for each round with the time machine.</summary>
    private const float GrowthInLaterRounds = 1.6f;

    /// <summary>They slow down, as heroes do.</summary>
    private const float BendInLaterRounds = 0.67f;

    /// <summary>The visible attack and health of the strongest opponents are larger than a plain fighter's by this share.</summary>
    private const float MaxVisibleGrowth = 0.7f;

    /// <summary>Below 1 they become so early on the way, as heroes do.</summary>
    private const float Bend = 0.8f;

    /// <summary>
    /// How much weaker than later ones the opponents of the first levels are, as a share of a plain fighter. Each row ends
    /// with a boss. The fourth opponent is stronger instead: the free chest has just made the hero so strong that he would
    /// need no bomb.
    /// </summary>
    private static readonly float[] Ease =
    [
        0.70f, 0.62f, 0.40f, -0.12f, 0.12f,
        0.28f, 0.27f, 0.26f, 0.24f, 0.22f,
        0.14f, 0.08f, 0.02f, 0, 0.15f,
        0, 0, 0, 0, 0.08f,
    ];

    /// <summary>How strong the opponent of a campaign level is; a bonus level counts as the main level before it.</summary>
    /// <param name="round">How often the time machine has been used.</param>
    public static float CampaignStrength(int number, bool boss, int round = 0)
    {
        var way = (number - 1) / (LastCampaignLevel - 1f);
        var ease = round == 0 && number <= Ease.Length ? Ease[number - 1] : 0;
        var growth = round > 0 ? Growth + GrowthInLaterRounds * MathF.Pow(round - 1 + way, BendInLaterRounds) : Growth * MathF.Pow(way, Bend);
        return (1 - ease + growth) * (boss ? 1.1f : 1);
    }

    /// <summary>The opponent of a campaign level, ready to fight.</summary>
    public static Contender Campaign(CampaignItem level, int round)
    {
        var number = AppSettings.campaignList.Number(level, round);
        var build = Divide(CampaignStrength(number, level.boss, round));
        var figures = Make(CampaignLevel(number, round), build.Attack, build.Health);
        var (stats, element) = (figures.ext_vars, ElementOf(level.location));
        stats.resist_all = build.Guard;
        stats.UpdateResistAll();
        stats.Add("resist_" + element.Own, MathF.Round(build.Guard / 6));
        stats.Add("resist_" + element.Hated, -MathF.Round(build.Guard / 6));
        return new(figures, Skills(level.skin, level.location, level.boss, build.Strikes));
    }

    /// <summary>How strong a hero of this level finds his opponents in the campaign, without the ease of its first levels.</summary>
    public static float StrengthForHero(int level) => 1 + Growth * MathF.Pow(MathF.Min(1, (level - 1) / (LevelsInCampaign - 1f)), Bend / 0.75f);

    /// <summary>An opponent of that strength.</summary>
    public static CharacterParamsData ForHero(int level) => Make(level, StrengthForHero(level));

    /// <summary>
    /// Splits a strength into stats. Heroes grow more by strikes and resistances than by attack and health, which the duel
    /// screen compares. So an opponent gets about as much attack and health as a hero, and the rest as harder strikes and
    /// resistance. Below a strength of 1 he lacks attack more than health, so that even the first fights last a while.
    /// </summary>
    /// <returns>Attack, health and strikes as multiples of a plain fighter's; the resistance to every element in percent.</returns>
    public static (float Attack, float Health, float Strikes, float Guard) Divide(float strength)
    {
        if (strength < 1)
            return (strength * MathF.Sqrt(strength), MathF.Sqrt(strength), 1, 0);
        var visible = 1 + MaxVisibleGrowth * (1 - 1 / strength);
        return (visible, visible, strength / visible, MathF.Round(100 - 100 * visible / strength));
    }

    /// <summary>The hero level that a campaign level is made for. Heroes rise faster at first, and go on from there after a jump with the time machine.</summary>
    public static int CampaignLevel(int number, int round = 0)
    {
        var way = (number - 1) / (LastCampaignLevel - 1f);
        return round == 0
            ? 1 + (int)((LevelsInCampaign - 1) * MathF.Pow(way, 0.75f))
            : Math.Min(AppSettings.lut.max_level, LevelsInCampaign + (int)(LevelsInLaterRounds * (round - 1 + way)));
    }

    /// <summary>A fighter in a full set of plain items of this level, times its strength.</summary>
    public static CharacterParamsData Make(int level, float strength) => Make(level, strength, strength);

    /// <param name="attack">Times that of plain items, as is health.</param>
    public static CharacterParamsData Make(int level, float attack, float health) => new()
    {
        base_vars = new()
        {
            attack = MathF.Round(attack * Sum("attack", level)),
            health = MathF.Round(health * Sum("health", level)),
        },
        ext_vars = new()
        {
            crit_chance = 5 + level / 10,
            crit_damage = 50,
            dodge = 3 + level / 20,
            block = 5 + level / 15,
            debuff = 5 + level / 10,
        },
    };

    private static int Sum(string stat, int level) =>
        Wardrobe.Slots.Where(slot => Misc.getSlotType(slot) == stat).Sum(slot => Misc.lutItemsBaseval(slot, level));
}
