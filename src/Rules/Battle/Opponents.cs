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
    private const float Growth = 1.4f;

    /// <summary>The same for each round with the time machine.</summary>
    private const float GrowthInLaterRounds = 0.9f;

    /// <summary>Below 1 they become so early on the way, as heroes do.</summary>
    private const float Bend = 0.8f;

    /// <summary>The opponent of a campaign level; a bonus level counts as the main level before it.</summary>
    /// <param name="round">How often the time machine has been used.</param>
    public static CharacterParamsData Campaign(int number, bool boss, int round = 0)
    {
        var way = (number - 1) / (LastCampaignLevel - 1f);
        var strength = round > 0 ? 1 + Growth + GrowthInLaterRounds * (round - 1 + way) : 0.3f + 0.7f * MathF.Min(1, way * 6) + Growth * MathF.Pow(way, Bend);
        return Make(CampaignLevel(number, round), boss ? strength * 1.1f : strength);
    }

    /// <summary>The opponent of a campaign level, ready to fight.</summary>
    public static Contender Campaign(CampaignItem level, int round)
    {
        var number = AppSettings.campaignList.Number(level, round);
        return new(Campaign(number, level.boss, round), Skills(level.skin, level.location, level.boss));
    }

    /// <summary>An opponent as a hero of this level meets them in the campaign, without the ease of its first levels.</summary>
    public static CharacterParamsData ForHero(int level) =>
        Make(level, 1 + Growth * MathF.Pow(MathF.Min(1, (level - 1) / (LevelsInCampaign - 1f)), Bend / 0.75f));

    /// <summary>The hero level that a campaign level is made for. Heroes rise faster at first, and go on from there after a jump with the time machine.</summary>
    public static int CampaignLevel(int number, int round = 0)
    {
        var way = (number - 1) / (LastCampaignLevel - 1f);
        return round == 0
            ? 1 + (int)((LevelsInCampaign - 1) * MathF.Pow(way, 0.75f))
            : Math.Min(AppSettings.lut.max_level, LevelsInCampaign + (int)(LevelsInLaterRounds * (round - 1 + way)));
    }

    /// <summary>A fighter in a full set of plain items of this level, times its strength.</summary>
    public static CharacterParamsData Make(int level, float strength) => new()
    {
        base_vars = new()
        {
            attack = MathF.Round(strength * Sum("attack", level)),
            health = MathF.Round(strength * Sum("health", level)),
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
