using Game.Ui;

namespace Game.Core;

public class FlagSelectOpenData : OpenDataPopup
{
    /// <summary>Offers "any country" too.</summary>
    public bool isAllFlags;
}
