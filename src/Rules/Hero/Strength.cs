namespace Rules;

/// <summary>
/// How well a hero fights, as one number: what he deals and what he bears against someone of his own kind, in the mean of
/// many fights. Twice the number wins against twice as much. It is what makes items comparable, whose shown value is only
/// a part of what they do.
/// </summary>
public static class Strength
{
    /// <summary>Blocked, reflected and drawn back is a share between a quarter and a half of a blow.</summary>
    private const float Share = 0.375f;

    /// <summary>A debuff is worth about so much of the blow that lays it.</summary>
    private const float DebuffWorth = 0.5f;

    /// <param name="skill">What the hero's strikes do, in percent of his attack.</param>
    public static float Of(CharacterBaseVars own, CharacterExtVars stats, float skill)
    {
        var resist = stats.resist_all
            + (stats.resist_physic + stats.resist_fire + stats.resist_ice + stats.resist_electric + stats.resist_poison) / 5;
        var dealt = own.attack * (1 + stats.attack / 100) * skill / 100
            * (1 + Chance(stats.crit_chance) * stats.crit_damage / 100)
            * (1 + Chance(stats.debuff) * DebuffWorth)
            * (1 + Chance(stats.reflect) * Share);
        var borne = own.health * (1 + stats.health / 100)
            / ((1 - Chance(stats.dodge)) * (1 - Chance(stats.block) * Share) * (1 - Chance(resist)))
            * (1 + Chance(stats.vampire) * Share);
        return MathF.Sqrt(MathF.Max(0, dealt) * MathF.Max(0, borne));
    }

    /// <summary>Of whoever wears these items and nothing else.</summary>
    public static float Of(IReadOnlyCollection<CharacterItemData> worn, CharacterExtVars bare)
    {
        var own = new CharacterBaseVars { attack = 0, health = 0 };
        var stats = new CharacterExtVars();
        foreach (var stat in Fields.Of<CharacterExtVars>()) stat.Set(stats, stat.Get(bare));
        var skill = 0f;
        foreach (var item in worn)
        {
            if (Misc.getSlotType(item.slottype) == "attack") own.attack += item.value;
            else own.health += item.value;
            foreach (var stat in item.ext_vars.vars ?? []) stats.Add(stat.name, stat.value);
            skill += item.skill.prcnt;
        }
        return Of(own, stats, worn.Count > 0 ? skill / worn.Count : 0);
    }

    /// <summary>A chance in percent as a share; nobody dodges everything.</summary>
    private static float Chance(float percent) => Math.Clamp(percent / 100, 0, 0.9f);
}
