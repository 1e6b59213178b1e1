using System.Text;

namespace Balance;

/// <summary>How the campaign goes for a player who pays nothing: the average of many.</summary>
public static class Pace
{
    private const int Players = 200;

    private static readonly int[] Marks = [1, 5, 10, 15, 30, 45, 60, 75, 90, 105, 120, 135, 150];

    public static string Table()
    {
        var random = new Random(1);
        var players = Enumerable.Range(0, Players).Select(_ => new Player(random)).ToArray();
        var table = new StringBuilder()
            .AppendLine("| won level | day | fights | hero level | attack | health | rare items | coins earned | first try, levels | first try, boss |")
            .AppendLine("|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|");
        var (number, levels, bosses) = (0, new List<float>(), new List<float>());
        foreach (var level in AppSettings.campaignList.items.Where(level => level.id[0] == 'C'))
        {
            number++;
            foreach (var player in players)
                (level.boss ? bosses : levels).Add(player.Beat(level, number));
            if (!Marks.Contains(number))
                continue;
            table.AppendLine($"| {level.id} | {Mean(player => player.Days)} | {Mean(player => player.Fights)} "
                + $"| {Mean(player => player.Level)} | {Mean(player => player.Attack)} | {Mean(player => player.Health)} "
                + $"| {Mean(player => player.Rare)} % | {Mean(player => player.CoinsEarned)} | {Percent(levels)} | {Percent(bosses)} |");
            levels.Clear();
            bosses.Clear();
        }
        return table.ToString();

        int Mean(Func<Player, float> figure) => (int)MathF.Round(players.Average(figure));

        static string Percent(List<float> chances) => chances.Count > 0 ? $"{chances.Average() * 100:0} %" : "";
    }
}
