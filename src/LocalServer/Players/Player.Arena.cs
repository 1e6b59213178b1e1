namespace LocalServer;

internal sealed partial class Player
{
    public ArenaProgress Arena = new();
}

/// <summary>How a player stands in the arena.</summary>
internal sealed class ArenaProgress
{
    public int League = 1;

    /// <summary>All cups together. Those that have brought a league stay.</summary>
    public int Cups;

    /// <summary>Victories since the last chest.</summary>
    public int Wins;

    /// <summary>Who is fought next; 0 for nobody yet.</summary>
    public int Rival;

    /// <summary>A league was reached that the arena hasn't shown yet.</summary>
    public bool HasRisen;

    /// <summary>The kind of chest that the victories fill.</summary>
    public string Chest => "arena_" + LeagueSettings.name;

    public bool IsInHighestLeague => League >= AppSettings.arena.max_league;

    public ArenaCfgData LeagueSettings => SettingsOf(League);

    public void Lose() => Cups = Math.Max(League > 1 ? SettingsOf(League - 1).jump_cups : 0, Cups - AppSettings.arena.lose_cups);

    /// <returns>What the league that is left behind gives, if one is.</returns>
    public ArenaCfgData? Win()
    {
        Cups += AppSettings.arena.win_cups;
        if (IsInHighestLeague || Cups < LeagueSettings.jump_cups)
            return null;
        HasRisen = true;
        return SettingsOf(League++);
    }

    private static ArenaCfgData SettingsOf(int league) => Misc.arenaLeagueVars_(AppSettings.arena, league, titan_repeat: false);
}
