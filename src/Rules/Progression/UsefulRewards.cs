namespace Rules;

/// <summary>
/// Replaces rewards that a late hero can't use any more by Gorvinium: crystals once all his powers are at their best, and talent
/// points once all talents are. The server gives what this returns, and the game shows the same before.
/// </summary>
/// <param name="powers">"id:level" joined by commas. Hidden powers only count if the hero has them.</param>
/// <param name="talents">"id:level" joined by commas.</param>
public sealed class UsefulRewards(string powers, string talents)
{
    /// <summary>Chests hold a talent point as seldom as so much Gorvinium. A crystal costs as much as one Gorvinium.</summary>
    private const int GorviniumPerTalentPoint = 60;

    /// <summary>False for crystals and talent points that can't improve anything, now or later.</summary>
    public bool CanUse(string resource) => resource switch
    {
        "crystals" => CanImprovePower(),
        "tal_pts" or "tal_pcs" => CanImproveTalent(),
        _ => true,
    };

    public (string Type, int Amount) Replace(string type, int amount) => type switch
    {
        "crystals" when !CanUse(type) => ("gorvinium", amount),
        "tal_pts" when !CanUse(type) => ("gorvinium", amount * GorviniumPerTalentPoint),
        _ => (type, amount),
    };

    /// <summary>The same for a reward whose value may also be a key, such as that of a chest.</summary>
    public (string Type, string Value) Replace(string type, string value)
    {
        if (!int.TryParse(value, out var amount))
            return (type, value);
        (type, amount) = Replace(type, amount);
        return (type, $"{amount}");
    }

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
