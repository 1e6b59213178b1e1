namespace Game;

public class BattleOpenData : OpenDataPopup
{
    public BattleOpenData(string document) => dataBuffer = document;
}
