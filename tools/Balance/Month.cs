using System.Text;

namespace Balance;

/// <summary>Tables of the players' progress in the first days, averaged over many players.</summary>
internal static class Month
{
    private const int Players = 40;

    /// <summary>Results of new players in their first fights.</summary>
    public static string Beginning(int levels)
    {
        var players = Enumerable.Range(1, Players * 10).Select(seed => new Gamer(new Random(seed))).ToArray();
        var idle = Enumerable.Range(1, Players * 10).Select(seed => new Gamer(new Random(seed), spends: false, presses: false)).ToArray();
        Parallel.ForEach(players.Concat(idle), player => player.PlayDay());
        var table = new StringBuilder()
            .AppendLine("| level | won with bombs | health left | won without a button | health left |")
            .AppendLine("|--:|--:|--:|--:|--:|");
        for (var number = 0; number < levels; number++)
            table.AppendLine($"| C{number + 1} | {Tries(players, number)} | {Tries(idle, number)} |");
        return table.ToString();

        static string Tries(Gamer[] all, int number)
        {
            var tries = all.Where(player => player.FirstTries.Count > number).Select(player => player.FirstTries[number]).ToList();
            return $"{tries.Average(health => health > 0 ? 100 : 0):0} % | {tries.Where(health => health > 0).Average():0} %";
        }
    }

    public static string Table(int days)
    {
        var players = Enumerable.Range(1, Players).Select(seed => new Gamer(new Random(seed))).ToArray();
        var savers = Enumerable.Range(1, Players / 2).Select(seed => new Gamer(new Random(seed), spends: false)).ToArray();
        var takers = Enumerable.Range(1, Players / 2).Select(seed => new Gamer(new Random(seed), takes: true)).ToArray();
        var table = new StringBuilder();
        var known = new HashSet<string>();
        for (var day = 1; day <= days; day++)
        {
            var begun = players.Select(player => player.FirstTries.Count).ToArray();
            Parallel.ForEach(players.Concat(savers).Concat(takers), player => player.PlayDay());
            var tries = players.SelectMany((player, i) => player.FirstTries.Select((health, number) => (won: health > 0, boss: number % 5 == 4)).Skip(begun[i])).ToList();
            // New things that most players have seen by this day.
            var news = players.SelectMany(player => player.Met).GroupBy(thing => thing).Where(all => all.Count() * 2 > Players).Select(all => all.Key).Where(known.Add).ToList();
            table.AppendLine($"| {day} | {Mean(player => player.Seconds / 60)} | {string.Join(", ", news)} | {Mean(player => player.Level)} | {Mean(player => player.Campaign)} "
                + $"| {savers.Average(player => player.Campaign):0} | {takers.Average(player => player.Campaign):0} | {takers.Max(player => player.Worst)} | {Mean(player => player.Fights)} | {players.Sum(player => player.Won) * 100 / Math.Max(1, players.Sum(player => player.Fights))} % "
                + $"| {Percent(tries.Where(one => !one.boss))} | {Percent(tries.Where(one => one.boss))} | {players.Max(player => player.Worst)} "
                + $"| {Mean(player => player.Items)} | {Mean(player => player.PutOn)} |");
        }
        return $"""
            | day | minutes | new | hero level | levels won | by who spends nothing | by who takes all | his most defeats in a row | fights | won | first try, levels | first try, boss | most defeats in a row | items | put on |
            |--:|--:|:--|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|
            {table}
            """;

        int Mean(Func<Gamer, float> figure) => (int)MathF.Round(players.Average(figure));

        static string Percent(IEnumerable<(bool Won, bool)> tries) => tries.Any() ? $"{tries.Average(one => one.Won ? 100 : 0):0} %" : "";
    }
}
