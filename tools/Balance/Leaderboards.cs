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
        var seen = new List<(string Subject, int Kind, int Score, int Rank)>();
        var gains = new List<(int Day, int Gain)>();
        for (var day = 1; day <= days; day++)
        {
            Parallel.ForEach(kinds.SelectMany(static players => players), static player => player.PlayDay());
            foreach (var subject in subjects)
                for (var kind = 0; kind < kinds.Length; kind++)
                    seen.AddRange(kinds[kind].Select(player => (subject.keyword, kind, player.Score(subject), player.RankFor(subject))));
            gains.AddRange(kinds[0].SelectMany(player => AppSettings.topSets.set_items.Select(piece => (day, player.GainOf(piece)))));
        }
        var table = new StringBuilder("| subject | score | rank 1 | ranks 2 and 3 | average rank | rank 1, takes free offers | ranks 2 and 3 |\n|:--|--:|--:|--:|--:|--:|--:|\n");
        foreach (var subject in subjects)
        {
            var (usual, paying) = (Of(0), Of(1));
            table.AppendLine($"| {subject.keyword} | {usual.Average(static one => one.Score):0} | {Share(usual, 1, 1)} | {Share(usual, 2, 3)} "
                + $"| {usual.Average(static one => one.Rank):0.0} | {Share(paying, 1, 1)} | {Share(paying, 2, 3)} |");

            List<(string Subject, int Kind, int Score, int Rank)> Of(int kind) => seen.FindAll(one => one.Subject == subject.keyword && one.Kind == kind);
        }
        var weeks = gains.GroupBy(static one => (one.Day - 1) / 7).Select(static week => $"{week.Average(static one => one.Gain):0} %");
        return $"{table}\nOn average in each week, an item of the set makes its winner stronger by {string.Join(", ", weeks)}.\n";
    }

    private static string Share(List<(string Subject, int Kind, int Score, int Rank)> all, int best, int worst) =>
        $"{all.Average(one => one.Rank >= best && one.Rank <= worst ? 100 : 0):0} %";
}
