namespace Game;

public class SimpleEventParam : ISimpleEventParam
{
    public string name = "";
}

public class ElementClickEventParam : ISimpleEventParam
{
    public string name = "";
    public Node? sender;
}

/// <summary>"onPopupOpen": a screen was shown or closes. Listeners know it by the name of its object.</summary>
public class PopupEventParam : ISimpleEventParam
{
    public PopupStates state;
    public Node? popup;
    public bool isScreen = true;
}

public class SwitchTabEventParam : ISimpleEventParam
{
    public string popupName = "";
    public string tabName = "";
}

public class SoundStateEventParam : ISimpleEventParam
{
    public string type = "";
    public bool isOn;
}

/// <summary>"onClanNotification": a push message, its text being the JSON of a record that the keyword names.</summary>
public class NotificationEventParam : ISimpleEventParam
{
    public string keyword = "";
    public string dataStr = "";
}
