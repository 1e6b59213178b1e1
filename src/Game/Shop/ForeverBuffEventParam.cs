using Game.Ui;

namespace Game.Shop;

public class ForeverBuffEventParam : ISimpleEventParam
{
    public string buffName = "";
    public int buyCount;
}
