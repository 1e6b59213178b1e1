namespace Balance;

/// <summary>How far a player has come on an evening.</summary>
/// <param name="Campaign">The main levels won, in all rounds.</param>
/// <param name="Powers">The powers that his hero has.</param>
/// <param name="Ladder">The highest boss of the ladder that he has beaten.</param>
/// <param name="Rarest">The rank of his rarest item.</param>
internal sealed record Stand(int Day, int Level, int Campaign, int Powers, int Ladder, int Rarest);

/// <summary>What a player meets for the first time between two evenings.</summary>
internal static class News
{
    private const int WheelDays = 7;

    public static IEnumerable<string> Between(Stand before, Stand now)
    {
        foreach (var permit in Fields.Of<SettingsPermitsData>())
            if (permit.Get(AppSettings.permits) is int opens && opens > before.Level && opens <= now.Level)
                yield return permit.Name["lvl_".Length..].Replace('_', ' ');
        foreach (var family in Wardrobe.Families)
            if (family.Level > Math.Max(1, before.Level) && family.Level <= now.Level)
                yield return $"`{family.Name}` items";
        if (AppSettings.quests.items.Exists(quest => quest.level > Math.Max(1, before.Level) && quest.level <= now.Level))
            yield return "bigger quests";
        var levels = AppSettings.campaignList.Levels(0).Where(level => !level.IsBonus).Select((level, i) => (level.location, level.boss, level.skin, Number: i)).ToList();
        var met = levels.Where(level => level.Number >= before.Campaign && level.Number < now.Campaign).ToList();
        foreach (var place in levels.DistinctBy(level => level.location).Intersect(met))
            yield return $"the {place.location}";
        if (levels.Where(level => level.boss).DistinctBy(level => level.skin).Intersect(met).Count() is > 0 and var bosses)
            yield return $"{bosses} new boss{(bosses > 1 ? "es" : "")}";
        if (now.Campaign / levels.Count is var round && round > before.Campaign / levels.Count)
            yield return $"the time machine, round {round}";
        if (now.Powers > before.Powers)
            yield return "a power";
        if (now.Ladder > before.Ladder)
            yield return $"boss {now.Ladder} of the ladder";
        if (now.Rarest > before.Rarest)
            yield return $"an item that is {Misc.rarities[now.Rarest]}";
        if (now.Day / WheelDays > before.Day / WheelDays && now.Day / WheelDays < AppSettings.eventsAwards.items.Count)
            yield return "another main award of the wheel";
    }
}
