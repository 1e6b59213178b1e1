namespace Game.Ui;

public class LoaderEventParam : ISimpleEventParam
{
    public bool show;
    public string type = "";
    public string name = "";
}
