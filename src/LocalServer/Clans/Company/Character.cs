namespace LocalServer;

/// <summary>Who a player of the computer is. It follows from his name and his number, so nothing of it is kept.</summary>
internal sealed record Character(int Id, string Nick)
{
    public static readonly string[] Tempers = ["Bold", "Clever", "Sunny", "Nervous", "Hungry", "Grumpy", "Posh", "Sleepy"];

    /// <summary>Of ten fights that he could have, how many he wins: in the order of the tempers.</summary>
    private static readonly int[] Zeal = [9, 6, 6, 4, 5, 7, 4, 3];

    /// <summary>How he talks: see "content/chatter".</summary>
    public string Temper => Tempers[(ComputerPlayers.TitleIndexOf(Nick) ?? Id) % Tempers.Length];

    /// <summary>Whether he would answer now. Everybody has hours of his own, and most are there in the evening.</summary>
    public static bool IsAwake(int id, int now)
    {
        var (begin, hours) = (6 + id * 7 % 13, 7 + id % 5);
        return (HourOf(now) - begin + 24) % 24 < hours;
    }

    /// <summary>He comes and goes in his hours.</summary>
    public static bool IsOnline(int id, int now) => IsAwake(id, now) && (now / 1200 + id * 31) % 3 > 0;

    /// <summary>How many fights he has won from one moment to another. Two parts of a time have together as many as the whole.</summary>
    public static int WinsOf(int id, int from, int to)
    {
        var (wins, zeal) = (0, Zeal[(ComputerPlayers.TitleIndexOf(ComputerPlayers.NickOf(id)) ?? id) % Zeal.Length]);
        for (var hour = from / 3600; hour * 3600 < to; hour++)
        {
            if (!IsAwake(id, hour * 3600))
                continue;
            // Twice an hour he could, at a moment that is his own.
            for (var fight = 0; fight < 2; fight++)
            {
                var chance = (uint)HashOf(id, hour, fight);
                var at = hour * 3600 + (int)(chance % 3600);
                if (at >= from && at < to && chance / 3600 % 10 < zeal)
                    wins++;
            }
        }
        return wins;
    }

    /// <summary>Of the day where the players are, who share a machine with the server.</summary>
    public static int HourOf(int now) => DateTimeOffset.FromUnixTimeSeconds(now).ToLocalTime().Hour;

    /// <summary>The same at any time and on any machine.</summary>
    private static int HashOf(int id, int hour, int fight)
    {
        var hash = (uint)(id * 2 + fight) * 2654435761u ^ (uint)hour * 2246822519u;
        hash = (hash ^ hash >> 15) * 3266489917u;
        return (int)(hash ^ hash >> 16);
    }
}
