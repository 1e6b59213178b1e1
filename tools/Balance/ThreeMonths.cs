using System.Text;

namespace Balance;

/// <summary>
/// Tables of three months with players who use all features: their next goals, what they spend each resource on, what they have
/// left, and what none of them has ever owned.
/// </summary>
internal static class ThreeMonths
{
    /// <summary>
    /// Players for the tables, and players who take everything free in the shop, who only count for what is never owned.
    /// </summary>
    private const int Players = 8, FreeOfferPlayers = 2;

    /// <summary>Goals listed for each day, and days simulated after the last one listed to find its goals.</summary>
    private const int Goals = 4, ExtraDays = 12;

    /// <summary>Days between two columns of the table of resources, and days averaged for each column.</summary>
    private const int DaysBetweenColumns = 15, DaysAveraged = 5;

    private static readonly string[] Resources =
        ["coins", "ruby", "crystals", "gorvinium", "dust", "tokens", "tal_pts", .. Misc.rarities.SkipLast(1).Select(rarity => "parts_" + rarity)];

    /// <summary>Prizes, with a function that returns the percentage of their items that would make a player stronger.</summary>
    private static readonly (string Name, Func<SimulatedPlayer, double> Better)[] Prizes =
    [
        .. from chest in AppSettings.chests.items where chest.prize_ahead > 0 select ($"`{chest.skin}`", (Func<SimulatedPlayer, double>)(player => player.PercentBetterInChest(chest.skin))),
        ("the chest of the daily quests", static player => player.PercentBetterInQuestChest()),
        ("the daily set", static player => player.PercentBetterInSet()),
    ];

    public static string Table(int days)
    {
        var folder = Directory.CreateTempSubdirectory("quarter");
        var players = Enumerable.Range(1, Players + FreeOfferPlayers).Select(seed => new SimulatedPlayer(new Random(seed), takesFreeOffers: seed > Players, begin: AppSettings.tournament2.tour2_season_start)).ToArray();
        var stores = players.Select((_, i) => new Store(new DataFolder(Path.Combine(folder.FullName, $"{i}")))).ToArray();
        var diaries = players.Select(_ => new List<DayRecord>()).ToArray();
        Parallel.ForEach(players.Index(), player =>
        {
            player.Item.JoinTournament(stores[player.Index], fights: 3);
            for (var day = 1; day <= days + ExtraDays; day++)
            {
                player.Item.PlayDay();
                player.Item.RunServerDay();
                diaries[player.Index].Add(new(player.Item.Ledger, player.Item.Resources.ToDictionary(), player.Item.Level, [.. player.Item.Seen], player.Item.Fights, player.Item.Won, player.Item.Campaign,
                    day % DaysBetweenColumns == 0 ? Prizes.ToDictionary(static prize => prize.Name, prize => prize.Better(player.Item)) : []));
            }
        });
        foreach (var store in stores)
            store.Dispose();
        folder.Delete(recursive: true);
        var missing = Collection.All.Except(players.SelectMany(player => player.Owned)).ToList();
        return $"{GoalTable(diaries[..Players], days)}\n{ResourceTable(diaries[..Players], days)}\n{(missing.Count > 0 ? $"No player has ever owned {string.Join(", ", missing)}." : "Each thing that can be owned was owned by at least one player.")}\n";
    }

    /// <summary>Table of what most players see for the first time after each day.</summary>
    private static string GoalTable(List<DayRecord>[] diaries, int days)
    {
        var firsts = diaries.SelectMany(diary => diary.SelectMany(record => record.Seen).Distinct().Select(goal => (Goal: goal, Day: diary.FindIndex(record => record.Seen.Contains(goal)) + 1)))
            .GroupBy(first => first.Goal).Where(all => all.Count() * 2 > Players)
            .Select(all => (Goal: all.Key, Day: all.Select(first => first.Day).Order().ElementAt(Players / 2))).OrderBy(first => first.Day).ToList();
        var table = new StringBuilder("| day | level | what is new next, and on which day |\n|--:|--:|:--|\n");
        for (var day = 1; day <= days; day += day < 14 ? 1 : 4)
            table.AppendLine($"| {day} | {diaries.Average(diary => diary[day - 1].Level):0} | {string.Join(", ", firsts.Where(first => first.Day > day).Take(Goals).Select(first => $"{first.Goal} ({first.Day})"))} |");
        return table.ToString();
    }

    private static string ResourceTable(List<DayRecord>[] diaries, int days)
    {
        var columns = Enumerable.Range(1, days / DaysBetweenColumns).Select(number => number * DaysBetweenColumns).ToArray();
        var table = new StringBuilder($"| daily income: uses; amount left | {string.Join(" | ", columns.Select(day => $"day {day}"))} |\n|:--{string.Concat(columns.Select(_ => "|:--"))}|\n");
        foreach (var resource in Resources)
            table.AppendLine($"| {resource} | {string.Join(" | ", columns.Select(day => Cell(resource, day)))} |");
        table.AppendLine($"| levels won, fights won | {string.Join(" | ", columns.Select(day => $"{diaries.Average(diary => diary[day - 1].Campaign):0}, {diaries.Average(diary => diary[(day - DaysAveraged)..day].Sum(record => record.Won) * 100f / diary[(day - DaysAveraged)..day].Sum(record => record.Fights)):0} %"))} |");
        foreach (var (name, _) in Prizes)
            table.AppendLine($"| better items in {name} | {string.Join(" | ", columns.Select(day => $"{diaries.Average(diary => diary[day - 1].Prizes[name]):0} %"))} |");
        return table.ToString();

        string Cell(string resource, int day)
        {
            var records = diaries.SelectMany(diary => diary[(day - DaysAveraged)..day]).ToList();
            var earned = records.Average(record => record.Ledger.Earned.GetValueOrDefault(resource));
            var spent = records.SelectMany(record => record.Ledger.Spent).Where(use => use.Key.Resource == resource).GroupBy(use => use.Key.Use)
                .Select(use => (Use: use.Key, Share: use.Sum(one => one.Value) * 100 / Math.Max(1, records.Count * earned))).Where(use => use.Share >= 5).OrderByDescending(use => use.Share);
            return $"{earned:0}: {string.Join(", ", spent.Select(use => $"{use.Use} {use.Share:0} %"))}; {diaries.Average(diary => diary[day - 1].Wallet[resource]):0}";
        }
    }

    private record DayRecord(Ledger Ledger, Dictionary<string, int> Wallet, int Level, HashSet<string> Seen, int Fights, int Won, int Campaign, Dictionary<string, double> Prizes);
}
