namespace Rules;

/// <summary>
/// Replaces rewards that a late hero can't use any more by coins: crystals once all his powers are at their best, and talent
/// points once all talents are. The server gives what this returns, and the game shows the same before.
/// </summary>
/// <param name="powers">"id:level" joined by commas. Hidden powers only count if the hero has them.</param>
/// <param name="talents">"id:level" joined by commas.</param>
public sealed class UsefulRewards(string powers, string talents)
{
    /// <summary>
    /// Worth of a talent point in ruby. It has no price, but is found in chests even less often than 60 crystals.
    /// </summary>
    private const float TalentPointPrice = 60;

    /// <summary>False for crystals and talent points that can't improve anything, now or later.</summary>
    public bool CanUse(string resource) => resource switch
    {
        "crystals" => CanImprovePower(),
        "tal_pts" or "tal_pcs" => CanImproveTalent(),
        _ => true,
    };

    /// <summary>The reward itself if it is of use, otherwise the coins that cost as much ruby.</summary>
    public (string Type, int Amount) Replace(string type, int amount) => CanUse(type)
        ? (type, amount)
        : ("coins", (int)MathF.Round(amount * PriceOf(type) / PriceOf("coins")));

    /// <summary>The same for a reward whose value may also be a key, such as that of a chest.</summary>
    public (string Type, string Value) Replace(string type, string value)
    {
        if (CanUse(type))
            return (type, value);
        var (replacement, coins) = Replace(type, int.Parse(value));
        return (replacement, $"{coins}");
    }

    private static float PriceOf(string resource) => resource switch
    {
        "tal_pts" => TalentPointPrice,
        "tal_pcs" => TalentPointPrice / Math.Max(1, AppSettings.global.tal_pcs_in_tal_pts),
        _ => AppSettings.shop2.ResourceRate(resource)?.value ?? 1,
    };

    private bool CanImprovePower()
    {
        // Powers and talents are written in the same way.
        var levels = Misc.TalentLevels(powers);
        return AppSettings.amplifications.items.Exists(power =>
            levels.TryGetValue(power.id, out var level) ? level < power.max_lvl : power.hidden == 0);
    }

    private bool CanImproveTalent()
    {
        var levels = Misc.TalentLevels(talents);
        return AppSettings.talents.items.Exists(talent =>
            talent.state == "on" && levels.GetValueOrDefault(talent.id) < talent.max_lvl);
    }
}
