namespace LocalServer;

/// <summary>
/// The clans' chests fill all at the same time, and then rest: a round. Which one it is follows from the clock alone, so
/// that nobody has to begin or end it.
/// </summary>
internal readonly record struct ChestRound(int Number)
{
    private static int Filling => AppSettings.clans.clan_chest_fill_hours * 3600;

    private static int Length => Filling + AppSettings.clans.clan_chest_rest_hours * 3600;

    public int Begin => Number * Length;

    /// <summary>From then on nothing more goes into the chests, and they can be opened.</summary>
    public int End => Begin + Filling;

    public ChestRound Previous => new(Number - 1);

    public ChestRound Next => new(Number + 1);

    public static ChestRound At(int now) => new(now / Length);

    public bool IsOver(int now) => now >= End;

    /// <summary>When the next chests can be opened.</summary>
    public int NextEnd(int now) => IsOver(now) ? Next.End : End;
}
