using System.Globalization;

namespace Game;

/// <summary>How often each item of the daily prize set was won: "name:count" joined by semicolons.</summary>
public static class MiscItemWins
{
    extension(Misc)
    {
        public static int getItemWinsCount(string itemName)
        {
            var win = wins().Find(win => win.name == itemName);
            return win.name == null ? 0 : win.count;
        }

        public static void incItemWinsCount(string itemName)
        {
            if (AppData.profileData.top_daily is not { } daily)
                return;
            var all = wins();
            var place = all.FindIndex(win => win.name == itemName);
            if (place >= 0)
                all[place] = (itemName, all[place].count + 1);
            else
                all.Add((itemName, 1));
            daily.history = string.Join(';', all.Select(win => $"{win.name}:{win.count}"));
        }
    }

    private static List<(string name, int count)> wins() =>
    [
        .. (AppData.profileData.top_daily?.history ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries)
            .Select(text => text.Split(':'))
            .Select(parts => (parts[0], parts.Length > 1 && int.TryParse(parts[1], CultureInfo.InvariantCulture, out var count) ? count : 1)),
    ];
}
