namespace Game.Ui;

/// <summary>"onClanNotification": a push message, its text being the JSON of a record that the keyword names.</summary>
public class NotificationEventParam : ISimpleEventParam
{
    public string keyword = "";
    public string dataStr = "";
}
