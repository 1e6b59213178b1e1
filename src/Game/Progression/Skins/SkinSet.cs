namespace Game;

/// <summary>A look for armour, weapon and shield.</summary>
/// <param name="Day">On which the daily bonus brings it.</param>
public readonly record struct SkinSet(string Keyword, string Rarity, string Day)
{
    /// <summary>The daily bonus has them all, in the order of its days.</summary>
    public static IEnumerable<SkinSet> All =>
        from award in AppSettings.dailyBonus2.daily_bonus2_awards.Concat(AppSettings.dailyBonus2.daily_bonus2_awards_mega)
        where award.type == "skinSet" && award.value.Contains(':')
        orderby award.key.PadLeft(3)
        select new SkinSet(award.value.Split(':')[0], award.value.Split(':')[1], award.key);
}
