namespace Game.Social;

/// <summary>The tournament in the profile.</summary>
public class TournamentData
{
    public int place;
    public int league;
    public int season_level;
    public int wins;

    /// <summary>Seconds left of the tour, counted from <see cref="exp_start"/>.</summary>
    public int exp_time;

    public int exp_start;
    public List<TournamentDataItem> ulist = [];
}
