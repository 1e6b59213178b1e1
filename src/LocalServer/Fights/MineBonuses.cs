namespace LocalServer;

/// <summary>The bonuses that the bots of a mine battle drop.</summary>
internal static class MineBonuses
{
    private const int CountPerKind = 2;

    /// <summary>Resources for the player, with the range of their amounts. All other bonuses help him in the battle.</summary>
    private static readonly (string Kind, int Min, int Max)[] Resources = [("coins", 10, 40), ("dust", 3, 12), ("tokens", 1, 3)];

    /// <summary>
    /// No two bonuses of a resource have the same amount, so that a repeated request to collect one is noticed.
    /// </summary>
    public static List<string> Draw(Random random)
    {
        var bonuses = new List<string>();
        foreach (var bonus in AppSettings.gems.mine_bonuses)
            for (var i = 0; i < CountPerKind; i++)
                bonuses.Add(bonus.key);
        foreach (var (kind, min, max) in Resources)
        {
            var amounts = Enumerable.Range(min, max - min + 1).ToArray();
            random.Shuffle(amounts);
            bonuses.AddRange(amounts.Take(CountPerKind).Select(amount => $"{kind}:{amount}"));
        }
        var all = bonuses.ToArray();
        random.Shuffle(all);
        return [.. all];
    }
}
