namespace LocalServer;

internal sealed partial class Player
{
    public SeasonProgress Season = new();
}

/// <summary>How far a player has come in the tournament's season.</summary>
internal sealed class SeasonProgress
{
    public int Level;

    /// <summary>Those towards the next level.</summary>
    public int Medals;

    public bool HasPass;

    private static SettingsTournament2 Settings => AppSettings.tournament2;

    public void AddMedals(int count)
    {
        var (levels, left) = Math.DivRem(Medals + count, Settings.tour2_sr_level_medals_limit);
        (Level, Medals) = (Level + levels, left);
    }

    /// <summary>It brings some levels with it.</summary>
    public void OpenPass() => (HasPass, Level) = (true, Level + (HasPass ? 0 : Settings.tour2_sr_pass_level_shift));
}
