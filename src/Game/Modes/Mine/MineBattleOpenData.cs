namespace Game;

public class MineBattleOpenData : OpenDataPopup
{
    public MineData? mineData;
}
