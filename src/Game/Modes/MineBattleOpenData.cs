using Game.Ui;

namespace Game.Modes;

public class MineBattleOpenData : OpenDataPopup
{
    public MineData? mineData;
}
