using Game.Shop;

namespace Game.Modes;

public class MineBattleJoinData
{
    public string state = "";
    public int timeleft;
    public string bonus = "";
    public EnergyData? energy;
}
