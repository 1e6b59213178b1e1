namespace Game;

/// <summary>Skins of one design for armour, weapon and shield.</summary>
/// <param name="Day">The day on which the daily bonus has it as a reward.</param>
public readonly record struct SkinSet(string Keyword, string Rarity, string Day)
{
    /// <summary>All sets, in the order in which the daily bonus brings them.</summary>
    public static IEnumerable<SkinSet> All =>
        from award in AppSettings.dailyBonus2.daily_bonus2_awards.Concat(AppSettings.dailyBonus2.daily_bonus2_awards_mega)
        where award.type == "skinSet" && award.value.Contains(':')
        let parts = award.value.Split(':')
        orderby award.key.PadLeft(3)
        select new SkinSet(Keyword: parts[0], Rarity: parts[1], Day: award.key);
}
