using Game.Ui;

namespace Game.Progression;

public class ScrollInfoOpenData : OpenDataPopup
{
    /// <summary>The scroll's rarity.</summary>
    public string scrollType = "";
}
