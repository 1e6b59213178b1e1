namespace Game;

public class ReturnBonusOpenData : OpenDataPopup
{
    public ReturnBonusData? returnBonusData;
}
