using Game.Ui;

namespace Game.Social;

public class TournamentNewLeagueOpenData : OpenDataPopup
{
    public int league;
    public Action? onCloseAction;
}
