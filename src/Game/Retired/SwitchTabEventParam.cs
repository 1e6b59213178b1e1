namespace Game;

public class SwitchTabEventParam : ISimpleEventParam
{
    public string popupName = "";
    public string tabName = "";
}
