using System.Globalization;
using System.Text;

namespace Balance;

/// <summary>Table of two tournament seasons, for players who play a lot, daily and rarely.</summary>
internal static class TwoSeasons
{
    private const int Players = 6;

    private static readonly (string Name, int EveryDays, int Fights, bool Pays)[] Kinds =
        [("strong", 1, 6, true), ("usual", 1, 3, false), ("rare", 3, 2, false)];

    public static string Table()
    {
        var settings = AppSettings.tournament2;
        var days = settings.tour2_season_time / Days.Seconds;
        var rows = Kinds.SelectMany(kind => Enumerable.Range(1, Players).Select(seed => (Kind: kind, Seed: seed))).AsParallel().AsOrdered()
            .SelectMany(player => Play(player.Kind.EveryDays, player.Kind.Fights, player.Kind.Pays, player.Seed, days).Select(season => (player.Kind.Name, Season: season))).ToList();
        var table = new StringBuilder()
            .AppendLine("| player | season | tours | first | 2 or 3 | 4 to 7 | 8 or worse | fights won | medals a tour | level | cups | league | next |")
            .AppendLine("|:--|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|:--|");
        foreach (var group in rows.GroupBy(row => (row.Name, row.Season.Number)))
        {
            var seasons = group.Select(row => row.Season).ToList();
            var tours = seasons.SelectMany(season => season.Tours).ToList();
            var (level, cups) = ((int)seasons.Average(season => season.Level), (int)seasons.Average(season => season.Rating));
            var league = SeasonTrack.LeagueOf(cups);
            table.AppendLine(string.Create(CultureInfo.InvariantCulture, $"| {group.Key.Name} | {group.Key.Number} | {tours.Count / Players} "
                + $"| {Share(1, 1)} | {Share(2, 3)} | {Share(4, 7)} | {Share(8, 99)} | {tours.Sum(tour => tour.Medals) * 100 / Math.Max(1, tours.Sum(tour => tour.Fights))} % "
                + $"| {tours.Average(tour => tour.Medals):0.0} | {level} | {cups} | {league} | {Next(level, cups, league)} |"));

            string Share(int from, int to) => $"{tours.Count(tour => tour.Rank >= from && tour.Rank <= to) * 100 / tours.Count} %";
        }
        return table.ToString();

        string Next(int level, int cups, int league) => string.Join(", ",
            new[]
            {
                league < AppSettings.tournament2_leagues.items.Count ? $"{Misc.getTournamentLeagueMaxRating(league) - cups} cups to the next league" : "",
                level < settings.tour2_sr_max_level ? $"an award at level {level + 1}" : level < settings.tour2_sr_coins_bank_max_lvl ? "coins in the bank" : "",
            }.Where(static goal => goal != ""));
    }

    private static IEnumerable<(int Number, int Level, int Rating, List<(int Rank, int Medals, int Fights)> Tours)> Play(int everyDays, int fights, bool takesFreeOffers, int seed, int days)
    {
        var folder = Directory.CreateTempSubdirectory("season");
        using var store = new Store(new DataFolder(folder.FullName));
        var player = new SimulatedPlayer(new Random(seed), takesFreeOffers: takesFreeOffers, begin: AppSettings.tournament2.tour2_season_start - Days.Seconds);
        player.JoinTournament(store, fights);
        for (var season = 1; season <= 2; season++)
        {
            var tours = player.Tours.Count;
            for (var day = 0; day < days; day++)
                if (day % everyDays == 0)
                    player.PlayDay();
                else
                    player.SkipDay();
            yield return (season, player.Season.Level, player.Season.Rating, player.Tours[tours..]);
        }
        store.Dispose();
        folder.Delete(recursive: true);
    }
}
