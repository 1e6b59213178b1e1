using Game.Ui;

namespace Game.Battle;

public class BattleOpenData : OpenDataPopup
{
    public BattleOpenData(string document) => dataBuffer = document;
}
