namespace LocalServer;

/// <summary>The seasons of the tournament, by number. They follow from the time alone, and are the same for everybody.</summary>
internal static class Seasons
{
    private static SettingsTournament2 Settings => AppSettings.tournament2;

    public static int Of(int now) => 1 + Passed(now) / Settings.tour2_season_time;

    /// <summary>Seconds until the next one.</summary>
    public static int Left(int now) => Settings.tour2_season_time - Passed(now) % Settings.tour2_season_time;

    /// <summary>False for a date before the first season: the computer's clock is wrong, and will be put right.</summary>
    public static bool HaveBegun(int now) => now >= Settings.tour2_season_start;

    private static int Passed(int now) => Math.Max(0, now - Settings.tour2_season_start);
}
