namespace Game;

/// <summary>Reports the player's progress in the campaign and against bosses to the analytics.</summary>
internal static class FightStatistics
{
    public static void Report(BattleData fight, BattleRewards awards, bool won)
    {
        if (LevelNameOf(fight) is not { } level)
            return;
        var earned = new Dictionary<string, int>();
        foreach (var (name, amount) in new[] { ("Coins", awards.coins), ("Crystals", awards.crystals), ("Stars", awards.stars), ("Expa", awards.expa), ("Cups", awards.cups) })
            if (amount > 0)
                earned[name] = amount;
        StatDevToDev.ProgressionEvent(level, earned, won);
    }

    /// <summary>Null for fights that aren't reported, such as main levels that were won before.</summary>
    private static string? LevelNameOf(BattleData fight)
    {
        var (profile, id) = (AppData.profileData.profile, fight.gameId is { Length: > 0 } given ? given : "C1");
        return fight.gameType switch
        {
            "boss_battle" => $"Boss {fight.gameId}",
            "campaign" when id[0] != 'C' || (int.TryParse(id.AsSpan(1), out var number) && number > profile.cam_id) => $"Campaign {profile.timemachine}, {id}",
            _ => null,
        };
    }
}
