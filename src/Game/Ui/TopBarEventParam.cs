using Game.Shop;

namespace Game.Ui;

public class TopBarEventParam : ISimpleEventParam
{
    public EnergyData? energy;
    public string sender = "";
    public string nick = "";
}
