using Engine;

namespace Game.Ui;

public class ElementClickEventParam : ISimpleEventParam
{
    public string name = "";
    public Node? sender;
}
