namespace Game;

public class RuneInfoOpenData : OpenDataPopup
{
    public RuneItemData? itemData;

    /// <summary>Shows the buttons to wear and upgrade the rune.</summary>
    public bool isShowButton;
}
