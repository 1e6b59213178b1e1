namespace Game;

public class TournamentNewLeagueOpenData : OpenDataPopup
{
    public int league;
    public Action? onCloseAction;
}

public class TournamentPassInfoOpenData : OpenDataPopup
{
    public int season_level;
    public bool prevSeason;
}

/// <summary>How an award of the season's track is shown; layouts name the part for each.</summary>
public enum TournamentAwardStates
{
    Normal = 0,
    Current = 1,
    Complete = 2,
    ShowBuyPremiumButton = 3,
}
