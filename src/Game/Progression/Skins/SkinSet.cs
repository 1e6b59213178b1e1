namespace Game;

/// <summary>A look for armour, weapon and shield.</summary>
/// <param name="Day">On which the daily bonus brings it.</param>
public readonly record struct SkinSet(string Keyword, string Rarity, string Day)
{
    /// <summary>The daily bonus has them all, in the order of its days.</summary>
    public static IEnumerable<SkinSet> All
    {
        get
        {
            var bonus = AppSettings.dailyBonus2;
            return bonus.daily_bonus2_awards.Select(static award => (award.key, award.type, value: award.value.Split(':')))
                .Concat(bonus.daily_bonus2_awards_mega.Select(static award => (award.key, award.type, value: award.value.Split(':'))))
                .Where(static award => award is { type: "skinSet", value.Length: 2 })
                .Select(static award => new SkinSet(award.value[0], award.value[1], award.key))
                .OrderBy(static set => set.Day.PadLeft(3));
        }
    }
}
