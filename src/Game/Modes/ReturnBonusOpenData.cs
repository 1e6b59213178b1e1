using Game.Ui;

namespace Game.Modes;

public class ReturnBonusOpenData : OpenDataPopup
{
    public ReturnBonusData? returnBonusData;
}
