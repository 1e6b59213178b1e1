namespace LocalServer;

/// <summary>
/// The numbers of the tournament's seasons, from 1. They follow from the time, and are the same for all players.
/// </summary>
internal static class Seasons
{
    private static SettingsTournament2 Settings => AppSettings.tournament2;

    public static int Of(int now) => 1 + SecondsSinceFirst(now) / Settings.tour2_season_time;

    /// <summary>Seconds until the next season.</summary>
    public static int SecondsLeft(int now) => Settings.tour2_season_time - SecondsSinceFirst(now) % Settings.tour2_season_time;

    /// <summary>False for a date before the first season, which means that the system clock is wrong.</summary>
    public static bool HaveBegun(int now) => now >= Settings.tour2_season_start;

    private static int SecondsSinceFirst(int now) => Math.Max(0, now - Settings.tour2_season_start);
}
