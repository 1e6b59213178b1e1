namespace Balance;

/// <summary>What a player would tell of when he meets it for the first time.</summary>
internal static class News
{
    /// <summary>The bosses of the ladder before this one fall by themselves.</summary>
    private const int FirstThatResists = 5;

    /// <summary>That one has to climb to.</summary>
    private const int FirstLeague = 2;

    /// <summary>In all, from one good feeling to the next.</summary>
    private const int LevelsOfPowers = 20;

    /// <summary>All that this player has or can do now.</summary>
    public static IEnumerable<string> Of(LocalServer.Player player)
    {
        var permits = AppSettings.permits;
        (string Name, int Level)[] places =
        [
            ("the wheel", permits.lvl_events),
            ("the smith", permits.lvl_workshop),
            ("the ladder of bosses", permits.lvl_boss_battle),
            ("the tournament", permits.lvl_tournament),
            ("the jeweller and the mine", permits.lvl_jewelry),
        ];
        foreach (var place in places.Where(place => player.Level >= place.Level))
            yield return place.Name;

        foreach (var item in player.Items)
            yield return $"{item.rarity} `{item.itemkey.Split('_', 2)[1]}`";
        foreach (var thing in player.Runes.Select(rune => rune.key).Concat(player.Pets.Select(pet => pet.key)).Concat(player.Skins.Select(skin => $"skin_{skin.keyword}")))
            yield return $"`{thing}`";
        for (var power = 1; power <= player.PowerCount; power++)
            yield return $"power {power}";
        foreach (var talent in AppSettings.talents.items.Where(talent => talent.open_pts > 0 && talent.open_pts <= player.TalentPointsUsed))
            yield return $"talents of {talent.open_pts} points";
        foreach (var gem in player.Gems)
            yield return $"{gem.rarity} gem";
        foreach (var key in Fields.Of<MineKeysPrice>().Where(key => player.Wallet["keys_" + key.Name] > 0))
            yield return $"{key.Name} key";

        foreach (var thing in player.Runes.Where(rune => Misc.getUpgradePrice(rune).Count == 0).Select(rune => rune.key)
            .Concat(player.Pets.Where(pet => Misc.getUpgradePrice(pet).Count == 0).Select(pet => pet.key)))
            yield return $"`{thing}` at its best";
        for (var levels = LevelsOfPowers; levels <= AppSettings.amplifications.items.Sum(power => 1 + player.PowerLevel(power.id)); levels += LevelsOfPowers)
            yield return $"powers of {levels} levels";
        for (var league = FirstLeague; league <= player.Season.League; league++)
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
        for (var boss = FirstThatResists; boss < player.Bosses.Number; boss++)
            yield return $"boss {boss} of the ladder";
    }
}
