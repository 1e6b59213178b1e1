using System.Text;

namespace Balance;

/// <summary>Table of first tries at levels of the campaign, for each of the <see cref="Tactics"/>.</summary>
internal static class FirstTries
{
    /// <param name="kind">What the rows stand for.</param>
    /// <param name="rows">
    /// The name of each row, and a function that returns the health that players have left in percent; 0 for a defeat.
    /// </param>
    public static string Table(string kind, IEnumerable<(string Name, Func<Tactics, IEnumerable<float>> Healths)> rows)
    {
        string[] columns =
            [kind, "won by watching", "health left", "won with bombs", "health left", "won by choosing well", "health left"];
        var table = new StringBuilder($"| {string.Join(" | ", columns)} |\n|--:|--:|--:|--:|--:|--:|--:|\n");
        foreach (var (name, healths) in rows)
        {
            var cells = Enum.GetValues<Tactics>().Select(tactics => Describe([.. healths(tactics)]));
            table.AppendLine($"| {name} | {string.Join(" | ", cells)} |");
        }
        return table.ToString();
    }

    private static string Describe(List<float> healths)
    {
        var percentWon = healths.Average(static health => health > 0 ? 100 : 0);
        return $"{percentWon:0} % | {healths.Where(static health => health > 0).DefaultIfEmpty().Average():0} %";
    }
}
