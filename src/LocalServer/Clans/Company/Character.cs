namespace LocalServer;

/// <summary>Who a player of the computer is. It follows from his name and his number, so nothing of it is kept.</summary>
internal sealed record Character(int Id, string Nick)
{
    public static readonly string[] Tempers = ["Bold", "Clever", "Sunny", "Nervous", "Hungry", "Grumpy", "Posh", "Sleepy"];

    /// <summary>How he talks: see "content/chatter".</summary>
    public string Temper => Tempers[(Rivals.TitleOf(Nick) ?? Id) % Tempers.Length];

    /// <summary>Whether he would answer now. Everybody has hours of his own, and most are there in the evening.</summary>
    public static bool IsAwake(int id, int now)
    {
        var (begin, hours) = (6 + id * 7 % 13, 7 + id % 5);
        return (HourOf(now) - begin + 24) % 24 < hours;
    }

    /// <summary>He comes and goes in his hours.</summary>
    public static bool IsOnline(int id, int now) => IsAwake(id, now) && (now / 1200 + id * 31) % 3 > 0;

    /// <summary>Of the day where the players are, who share a machine with the server.</summary>
    public static int HourOf(int now) => DateTimeOffset.FromUnixTimeSeconds(now).ToLocalTime().Hour;
}
