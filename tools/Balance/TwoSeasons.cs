/*
 * Simulates players of three kinds through two seasons in a row and sums them up in a Markdown
 * table. Table runs Play in parallel for each pair of kind and seed; Play gives one Result for
 * each season, and Table merges the results of equal kind and season into one row. Each simulated
 * player has a Store of his own in a temporary folder, so parallel runs share no saved data.
 */
using System.Globalization;
using System.Text;

namespace Balance;

/// <summary>Table of two tournament seasons, for players who play a lot, daily and rarely.</summary>
internal static class TwoSeasons
{
    private const int Players = 6;

    private static readonly Kind[] Kinds =
    [
        new("strong", DaysBetween: 1, FightsPerVisit: 6, TakesFreeOffers: true),
        new("usual", DaysBetween: 1, FightsPerVisit: 3, TakesFreeOffers: false),
        new("rare", DaysBetween: 3, FightsPerVisit: 2, TakesFreeOffers: false),
    ];

    private record Kind(string Name, int DaysBetween, int FightsPerVisit, bool TakesFreeOffers);

    /// <summary>
    /// Level and Cups are those at the end of the season, while Tours has only the tours played
    /// within it.
    /// </summary>
    private record Result(Kind Kind, int Season, int Level, int Cups, List<(int Rank, int Medals, int Fights)> Tours);

    public static string Table()
    {
        var settings = AppSettings.tournament2;
        var days = settings.tour2_season_time / Days.Seconds;
        var players = from kind in Kinds
                      from seed in Enumerable.Range(1, Players)
                      select (Kind: kind, Seed: seed);
        // AsOrdered keeps the order of Kinds in spite of the parallel run. GroupBy then gives rows
        // in order of first appearance: strong 1, strong 2, usual 1 and so on.
        var results = players.AsParallel().AsOrdered().SelectMany(player => Play(player.Kind, player.Seed, days)).ToList();

        var table = new StringBuilder()
            .AppendLine("| player | season | tours | first | 2 or 3 | 4 to 7 | 8 or worse | fights won | medals a tour | level | cups | league | next |")
            .AppendLine("|:--|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|:--|");
        foreach (var group in results.GroupBy(result => (result.Kind.Name, result.Season)))
        {
            var tours = group.SelectMany(result => result.Tours).ToList();
            var fights = tours.Sum(tour => tour.Fights);
            var level = (int)group.Average(result => result.Level);
            var cups = (int)group.Average(result => result.Cups);
            var league = SeasonTrack.LeagueOf(cups);
            // The whole-number divisions round down: 62 tours of 6 players are shown as 10, and 1
            // of 3 tours as 33 %, so the shares of a row can add up to less than 100 %.
            object[] cells =
            [
                group.Key.Name,
                group.Key.Season,
                tours.Count / Players,
                ShareOfRanks(1, 1),
                ShareOfRanks(2, 3),
                ShareOfRanks(4, 7),
                ShareOfRanks(8, 99),
                $"{tours.Sum(tour => tour.Medals) * 100 / Math.Max(1, fights)} %",
                tours.Average(tour => tour.Medals).ToString("0.0", CultureInfo.InvariantCulture),
                level,
                cups,
                league,
                string.Join(", ", FindGoals(level, cups, league)),
            ];
            table.AppendLine($"| {string.Join(" | ", cells)} |");

            string ShareOfRanks(int best, int worst) =>
                $"{tours.Count(tour => tour.Rank >= best && tour.Rank <= worst) * 100 / tours.Count} %";
        }
        return table.ToString();

        // Goals of an average player of the row. In the last league there is no goal for cups, and
        // from tour2_sr_coins_bank_max_lvl on none for levels, so the cell can be empty.
        IEnumerable<string> FindGoals(int level, int cups, int league)
        {
            if (league < AppSettings.tournament2_leagues.items.Count)
                yield return $"{Misc.getTournamentLeagueMaxRating(league) - cups} cups to the next league";
            if (level < settings.tour2_sr_max_level)
                yield return $"an award at level {level + 1}";
            else if (level < settings.tour2_sr_coins_bank_max_lvl)
                yield return "coins in the bank";
        }
    }

    private static IEnumerable<Result> Play(Kind kind, int seed, int days)
    {
        var folder = Directory.CreateTempSubdirectory("season");
        using var store = new Store(new DataFolder(folder.FullName));
        // The player begins one day before the season's start.
        var begin = AppSettings.tournament2.tour2_season_start - Days.Seconds;
        var player = new SimulatedPlayer(new Random(seed), takesFreeOffers: kind.TakesFreeOffers, begin: begin);
        player.JoinTournament(store, kind.FightsPerVisit);
        for (var season = 1; season <= 2; season++)
        {
            // Number of tours before this season. The slice below begins there, so the second
            // season's result leaves out those of the first.
            var tours = player.Tours.Count;
            for (var day = 0; day < days; day++)
                if (day % kind.DaysBetween == 0)
                    player.PlayDay();
                else
                    player.SkipDay();
            yield return new(kind, season, player.Season.Level, player.Season.Rating, player.Tours[tours..]);
        }
        // Disposed by hand because the using declaration acts only when the iterator ends, after
        // the folder is deleted. Store must therefore accept a second Dispose.
        store.Dispose();
        folder.Delete(recursive: true);
    }
}
