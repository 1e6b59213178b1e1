namespace Game;

public class JewelryOpenData : OpenDataPopup
{
    /// <summary>The gem to improve, if one is given.</summary>
    public GemItemData? upgradeData;
}
