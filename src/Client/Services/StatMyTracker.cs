namespace Client;

/// <summary>Reports for the tracker: registrations, logins, and which screens are opened.</summary>
public static class StatMyTracker
{
    public static void RegistrationEvent(string user_id) => Send("registration", "id", user_id);

    public static void LoginEvent(string user_id) => Send("login", "id", user_id);

    public static void CustomEvent(string name, string value) => Send(name, "value", value);

    private static void Send(string name, string key, string value) => Reports.Send("tracker", name, new() { [key] = value });
}
