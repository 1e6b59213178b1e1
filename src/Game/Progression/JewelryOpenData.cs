namespace Game;

public class JewelryOpenData : OpenDataPopup
{
    /// <summary>The gem to upgrade, or to merge if it has the highest level; null for none.</summary>
    public GemItemData? upgradeData;
}
