using Game.Ui;

namespace Game.Social;

public class TournamentOpenData : OpenDataPopup
{
    public Tournament2Data? tournament2Data;
}
