namespace Game.Ui;

public class SwitchTabEventParam : ISimpleEventParam
{
    public string popupName = "";
    public string tabName = "";
}
