using Game.Ui;

namespace Game.Social;

public class TournamentPassInfoOpenData : OpenDataPopup
{
    public int season_level;
    public bool prevSeason;
}
