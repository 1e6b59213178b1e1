namespace Game.Ui;

public class IndicatorStateEventParam : ISimpleEventParam
{
    public string name = "";
    public bool isOn;
    public int exp_time;
}
