namespace LocalServer;

internal sealed partial class Player
{
    public ArenaProgress Arena = new();
}

/// <summary>A player's progress in the arena.</summary>
internal sealed class ArenaProgress
{
    public int League = 1;

    /// <summary>Cups won so far. A defeat never takes those that the current league needed.</summary>
    public int Cups;

    /// <summary>Victories since the last chest.</summary>
    public int Wins;

    /// <summary>Id of the next opponent; 0 before the first.</summary>
    public int Rival;

    /// <summary>A new league was reached, but the arena screen hasn't shown it.</summary>
    public bool HasRisen;

    /// <summary>Key of the chest that the victories fill.</summary>
    public string Chest => "arena_" + LeagueSettings.name;

    public bool IsInHighestLeague => League >= AppSettings.arena.max_league;

    public ArenaCfgData LeagueSettings => SettingsOf(League);

    public void Lose() => Cups = Math.Max(League > 1 ? SettingsOf(League - 1).jump_cups : 0, Cups - AppSettings.arena.lose_cups);

    /// <returns>The league that the player leaves, whose reward is due; null if the league stays the same.</returns>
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
