using Game.Ui;

namespace Game.Progression;

public class RuneInfoOpenData : OpenDataPopup
{
    public RuneItemData? itemData;
    public bool isShowButton;
}
