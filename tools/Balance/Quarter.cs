using System.Text;

namespace Balance;

/// <summary>
/// Three months of players who do all there is to do: what they want next, what they spend each resource on, what lies
/// about unused, and what nobody has got.
/// </summary>
internal static class Quarter
{
    /// <summary>The usual ones, of whom the tables tell, and some who take all that the shop has for nothing.</summary>
    private const int Players = 8, Takers = 2;

    /// <summary>Goals that a player has in mind at once, and how many days after the last one shown are played to find them.</summary>
    private const int Goals = 4, Later = 12;

    /// <summary>Days of which the purse is shown, and how many days before them count.</summary>
    private const int Step = 15, Span = 5;

    private static readonly string[] Purses =
        ["coins", "ruby", "crystals", "gorvinium", "dust", "tokens", "tal_pts", .. Misc.rarities.SkipLast(1).Select(rarity => "parts_" + rarity)];

    /// <summary>What should be worth winning late, too: how many percent of its items would make a player stronger.</summary>
    private static readonly (string Name, Func<Gamer, double> Better)[] Prizes =
    [
        .. from chest in AppSettings.chests.items where chest.prize_ahead > 0 select ($"`{chest.skin}`", (Func<Gamer, double>)(player => player.BetterInChest(chest.skin))),
        ("the daily set", static player => player.BetterInSet()),
    ];

    public static string Table(int days)
    {
        var folder = Directory.CreateTempSubdirectory("quarter");
        var players = Enumerable.Range(1, Players + Takers).Select(seed => new Gamer(new Random(seed), takes: seed > Players, begin: AppSettings.tournament2.tour2_season_start)).ToArray();
        var stores = players.Select((_, i) => new Store(new DataFolder(Path.Combine(folder.FullName, $"{i}")))).ToArray();
        var diaries = players.Select(_ => new List<Page>()).ToArray();
        Parallel.ForEach(players.Index(), player =>
        {
            player.Item.Enter(stores[player.Index], fights: 3);
            for (var day = 1; day <= days + Later; day++)
            {
                player.Item.PlayDay();
                player.Item.MeetOthers();
                diaries[player.Index].Add(new(player.Item.Ledger, player.Item.Purse.ToDictionary(), player.Item.Level, [.. player.Item.Met], player.Item.Fights, player.Item.Won, player.Item.Campaign,
                    day % Step == 0 ? Prizes.ToDictionary(static prize => prize.Name, prize => prize.Better(player.Item)) : []));
            }
        });
        foreach (var store in stores)
            store.Dispose();
        folder.Delete(recursive: true);
        var missing = Things.All.Except(players.SelectMany(player => player.Owned)).ToList();
        return $"{GoalsOf(diaries[..Players], days)}\n{PursesOf(diaries[..Players], days)}\n{(missing.Count > 0 ? $"Nobody has got {string.Join(", ", missing)}." : "All that there is was had by somebody.")}\n";
    }

    /// <summary>What most of them meet for the first time soon after a day.</summary>
    private static string GoalsOf(List<Page>[] diaries, int days)
    {
        var firsts = diaries.SelectMany(diary => diary.SelectMany(page => page.Met).Distinct().Select(thing => (Thing: thing, Day: diary.FindIndex(page => page.Met.Contains(thing)) + 1)))
            .GroupBy(first => first.Thing).Where(all => all.Count() * 2 > Players)
            .Select(all => (Thing: all.Key, Day: all.Select(first => first.Day).Order().ElementAt(Players / 2))).OrderBy(first => first.Day).ToList();
        var table = new StringBuilder("| day | level | what comes next, and on which day |\n|--:|--:|:--|\n");
        for (var day = 1; day <= days; day += day < 14 ? 1 : 4)
            table.AppendLine($"| {day} | {diaries.Average(diary => diary[day - 1].Level):0} | {string.Join(", ", firsts.Where(first => first.Day > day).Take(Goals).Select(first => $"{first.Thing} ({first.Day})"))} |");
        return table.ToString();
    }

    private static string PursesOf(List<Page>[] diaries, int days)
    {
        var marks = Enumerable.Range(1, days / Step).Select(number => number * Step).ToArray();
        var table = new StringBuilder($"| a day's income, spent on, left over | {string.Join(" | ", marks.Select(day => $"day {day}"))} |\n|:--{string.Concat(marks.Select(_ => "|:--"))}|\n");
        foreach (var purse in Purses)
            table.AppendLine($"| {purse} | {string.Join(" | ", marks.Select(day => Cell(purse, day)))} |");
        table.AppendLine($"| levels won, fights won | {string.Join(" | ", marks.Select(day => $"{diaries.Average(diary => diary[day - 1].Campaign):0}, {diaries.Average(diary => diary[(day - Span)..day].Sum(page => page.Won) * 100f / diary[(day - Span)..day].Sum(page => page.Fights)):0} %"))} |");
        foreach (var (name, _) in Prizes)
            table.AppendLine($"| better items in {name} | {string.Join(" | ", marks.Select(day => $"{diaries.Average(diary => diary[day - 1].Prizes[name]):0} %"))} |");
        return table.ToString();

        string Cell(string resource, int day)
        {
            var pages = diaries.SelectMany(diary => diary[(day - Span)..day]).ToList();
            var earned = pages.Average(page => page.Ledger.Earned.GetValueOrDefault(resource));
            var spent = pages.SelectMany(page => page.Ledger.Spent).Where(use => use.Key.Resource == resource).GroupBy(use => use.Key.Use)
                .Select(use => (Use: use.Key, Share: use.Sum(one => one.Value) * 100 / Math.Max(1, pages.Count * earned))).Where(use => use.Share >= 5).OrderByDescending(use => use.Share);
            return $"{earned:0}: {string.Join(", ", spent.Select(use => $"{use.Use} {use.Share:0} %"))}; {diaries.Average(diary => diary[day - 1].Purse[resource]):0}";
        }
    }

    private record Page(Ledger Ledger, Dictionary<string, int> Purse, int Level, HashSet<string> Met, int Fights, int Won, int Campaign, Dictionary<string, double> Prizes);
}
