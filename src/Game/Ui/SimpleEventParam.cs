namespace Game.Ui;

public class SimpleEventParam : ISimpleEventParam
{
    public string name = "";
}
