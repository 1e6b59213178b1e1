using Game.Ui;

namespace Game.Social;

public class ClanOpenData : OpenDataPopup
{
    /// <summary>The player has just joined or founded the clan.</summary>
    public bool isOpenNew;
}
