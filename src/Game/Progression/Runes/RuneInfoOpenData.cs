namespace Game;

public class RuneInfoOpenData : OpenDataPopup
{
    public RuneItemData? itemData;
    public bool isShowButton;
}
