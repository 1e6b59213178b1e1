namespace Game.Ui;

public class SoundStateEventParam : ISimpleEventParam
{
    public string type = "";
    public bool isOn;
}
