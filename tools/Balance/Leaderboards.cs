using System.Text;

namespace Balance;

/// <summary>Table of how often players win prizes on the daily leaderboards, if all days had the same subject.</summary>
internal static class Leaderboards
{
    private const int Players = 20;

    public static string Table(int days)
    {
        SimulatedPlayer[][] kinds =
        [
            [.. Enumerable.Range(1, Players).Select(static seed => new SimulatedPlayer(new Random(seed)))],
            [.. Enumerable.Range(1, Players).Select(static seed => new SimulatedPlayer(new Random(seed), takesFreeOffers: true))],
        ];
        var subjects = AppSettings.topSets.day_tops.Append(AppSettings.topSets.event_top).ToArray();
        var results = new List<Result>();
        for (var day = 1; day <= days; day++)
        {
            Parallel.ForEach(kinds.SelectMany(static players => players), static player => player.PlayDay());
            foreach (var subject in subjects)
                for (var kind = 0; kind < kinds.Length; kind++)
                    foreach (var player in kinds[kind])
                        results.Add(new(subject.keyword, kind, player.Score(subject), player.RankFor(subject)));
        }

        var table = new StringBuilder()
            .AppendLine("| subject | score | rank 1 | ranks 2 and 3 | average rank | rank 1, takes free offers | ranks 2 and 3 |")
            .AppendLine("|:--|--:|--:|--:|--:|--:|--:|");
        foreach (var subject in subjects)
        {
            var ofSubject = results.FindAll(one => one.Subject == subject.keyword);
            var usual = ofSubject.FindAll(static one => one.Kind == 0);
            var offerTakers = ofSubject.FindAll(static one => one.Kind == 1);
            string[] cells =
            [
                subject.keyword,
                $"{usual.Average(static one => one.Score):0}",
                Share(usual, best: 1, worst: 1),
                Share(usual, best: 2, worst: 3),
                $"{usual.Average(static one => one.Rank):0.0}",
                Share(offerTakers, best: 1, worst: 1),
                Share(offerTakers, best: 2, worst: 3),
            ];
            table.AppendLine($"| {string.Join(" | ", cells)} |");
        }

        return table.ToString();
    }

    private static string Share(List<Result> all, int best, int worst) =>
        $"{all.Average(one => one.Rank >= best && one.Rank <= worst ? 100 : 0):0} %";

    /// <param name="Kind">Index of the kind of players.</param>
    private record Result(string Subject, int Kind, int Score, int Rank);
}
