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

    /// <summary>
    /// The mean of the five debuffs as a share of the blow that lays them: fire and poison take most, lightning next to
    /// nothing.
    /// </summary>
    private const float DebuffWorth = 0.25f;

    /// <param name="skill">What the hero's strikes do, in percent of his attack.</param>
    public static float Of(CharacterBaseVars own, CharacterExtVars stats, float skill)
    {
        var resist = stats.resist_all
            + (stats.resist_physic + stats.resist_fire + stats.resist_ice + stats.resist_electric + stats.resist_poison) / 5;
        var dealt = own.attack * (1 + stats.attack / 100) * skill / 100
            * (1 + Chance(stats.crit_chance) * stats.crit_damage / 100)
            * (1 + Chance(stats.debuff) * DebuffWorth)
            * (1 + Chance(stats.reflect) * Share)
            / (1 - Chance(stats.health_reduction));
        var borne = own.health * (1 + stats.health / 100)
            / ((1 - Chance(stats.dodge)) * (1 - Chance(stats.block) * Share) * (1 - Chance(resist)))
            * (1 + Chance(stats.vampire) * Share)
            // The other's hits are critical as often as the hero's own.
            * (1 + Chance(stats.crit_chance) * Chance(stats.crit_damage_reduction));
        return MathF.Sqrt(MathF.Max(0, dealt) * MathF.Max(0, borne));
    }

    /// <summary>Of whoever wears these items.</summary>
    /// <param name="stats">All that he has, what the items give included.</param>
    public static float Of(IEnumerable<CharacterItemData> worn, CharacterExtVars stats)
    {
        var own = new CharacterBaseVars { attack = 0, health = 0 };
        var (skill, count) = (0f, 0);
        foreach (var item in worn)
        {
            if (Misc.getSlotType(item.slottype) == "attack") own.attack += item.value;
            else own.health += item.value;
            skill += item.skill.prcnt;
            count++;
        }
        return count > 0 ? Of(own, stats, skill / count) : 0;
    }

    /// <summary>
    /// By how many percent a hero fights better with the item in place of the one in its slot; below 0 he fights worse.
    /// </summary>
    public static int Gain(IReadOnlyCollection<CharacterItemData> worn, CharacterExtVars stats, CharacterItemData item)
    {
        var changed = stats.Copy();
        foreach (var old in worn)
            if (old.slottype == item.slottype)
                foreach (var stat in old.ext_vars.vars ?? []) changed.Add(stat.name, -stat.value);
        foreach (var stat in item.ext_vars.vars ?? []) changed.Add(stat.name, stat.value);
        var now = Of(worn, stats);
        var then = Of(worn.Where(old => old.slottype != item.slottype).Append(item), changed);
        // Who couldn't fight at all has everything to gain.
        return now > 0 ? (int)MathF.Round((then / now - 1) * 100) : 100;
    }

    /// <summary>A chance in percent as a share; nobody dodges everything.</summary>
    private static float Chance(float percent) => Math.Clamp(percent / 100, 0, 0.9f);
}
