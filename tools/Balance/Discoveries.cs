namespace Balance;

/// <summary>Lists what a player has reached, to find out when something is new for him.</summary>
internal static class Discoveries
{
    /// <summary>First boss of the ladder that counts, as those before it are easy.</summary>
    private const int FirstHardBoss = 5;

    /// <summary>First league that counts, as all players start in the one before.</summary>
    private const int FirstLeagueToReach = 2;

    /// <summary>Levels of all powers together that count as one step.</summary>
    private const int PowerLevelsPerStep = 20;

    public static IEnumerable<string> Of(LocalServer.Player player)
    {
        var permits = AppSettings.permits;
        (string Name, int Level)[] features =
        [
            ("the wheel", permits.lvl_events),
            ("the smith", permits.lvl_workshop),
            ("the ladder of bosses", permits.lvl_boss_battle),
            ("the tournament", permits.lvl_tournament),
            ("the jeweller and the mine", permits.lvl_jewelry),
        ];
        foreach (var feature in features.Where(feature => player.Level >= feature.Level))
            yield return feature.Name;

        foreach (var item in player.Items)
            yield return $"{item.rarity} `{item.itemkey.Split('_', 2)[1]}`";
        foreach (var thing in player.RunesAndPets)
            yield return $"`{thing.key}`";
        foreach (var skin in player.Skins)
            yield return $"`skin_{skin.keyword}`";
        for (var power = 1; power <= player.PowerCount; power++)
            yield return $"power {power}";
        var pointsUsed = player.TalentPointsUsed;
        foreach (var points in AppSettings.talents.items.Select(talent => talent.open_pts).Distinct())
            if (points > 0 && points <= pointsUsed)
                yield return $"talents of {points} points";
        foreach (var gem in player.Gems)
            yield return $"{gem.rarity} gem";
        foreach (var key in Fields.Of<MineKeysPrice>().Where(key => player.Wallet["keys_" + key.Name] > 0))
            yield return $"{key.Name} key";

        foreach (var thing in player.RunesAndPets.Where(static thing => !thing.HasNextLevel))
            yield return $"`{thing.key}` at its best";
        var powerLevels = AppSettings.amplifications.items.Sum(power => 1 + player.PowerLevel(power.id));
        for (var levels = PowerLevelsPerStep; levels <= powerLevels; levels += PowerLevelsPerStep)
            yield return $"powers of {levels} levels";
        for (var league = FirstLeagueToReach; league <= player.Season.League; league++)
            yield return $"league {league}";

        var round = player.Campaign.Round;
        if (round > 0)
            yield return $"the time machine, round {round}";
        foreach (var level in AppSettings.campaignList.Levels(round).Where(level => player.Campaign.Stars.ContainsKey(level.id)))
        {
            yield return $"the place `{level.location}`";
            if (level.boss)
                yield return $"`{level.skin}`";
        }
        for (var boss = FirstHardBoss; boss < player.Bosses.Number; boss++)
            yield return $"boss {boss} of the ladder";
    }
}
