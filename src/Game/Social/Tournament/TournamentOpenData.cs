namespace Game;

public class TournamentNewLeagueOpenData : OpenDataPopup
{
    public int league;
}

public class TournamentPassInfoOpenData : OpenDataPopup
{
    public int season_level;
    public bool prevSeason;
}

/// <summary>
/// State of a reward in the season track. The layout has a node for each state, see
/// <see cref="TournamentAwardNumber.stateSwitches"/>.
/// </summary>
public enum TournamentAwardStates
{
    Normal = 0,
    Current = 1,
    Complete = 2,
    ShowBuyPremiumButton = 3,
}
