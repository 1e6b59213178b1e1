namespace LocalServer;

/// <summary>
/// A round in which all clans fill their chests, followed by a pause. The number of the current one follows from the time, so
/// rounds needn't be started or saved.
/// </summary>
internal readonly record struct ChestRound(int Number)
{
    private static int FillSeconds => AppSettings.clans.clan_chest_fill_hours * 3600;

    private static int LengthSeconds => FillSeconds + AppSettings.clans.clan_chest_rest_hours * 3600;

    public int Start => Number * LengthSeconds;

    /// <summary>Server time from which wins don't count any more and the chests can be opened.</summary>
    public int End => Start + FillSeconds;

    public ChestRound Previous => new(Number - 1);

    public ChestRound Next => new(Number + 1);

    public static ChestRound At(int now) => new(now / LengthSeconds);

    public bool IsOver(int now) => now >= End;

    /// <summary>Server time when chests can next be opened.</summary>
    public int NextEnd(int now) => IsOver(now) ? Next.End : End;
}
