namespace Client;

/// <summary>Reports for analytics: what players do, earn and spend.</summary>
public class StatDevToDev : DontDestroyMono<StatDevToDev>
{
    public static void SetUserId(string user_id) => Send("user", new() { ["id"] = user_id });

    public static void LevelUpEvent(int level, Dictionary<string, int> earned) =>
        Send("level up", new() { ["level"] = level, ["earned"] = earned });

    public static void ProgressionEvent(string levelName, Dictionary<string, int> earned, bool win) =>
        Send("progression", new() { ["level"] = levelName, ["earned"] = earned, ["win"] = win });

    public static void resourcesSpent(string name, int value, string popup, string descr) =>
        Send(name, new() { ["value"] = value, ["popup"] = popup, ["descr"] = descr });

    /// <param name="value">A text or a number.</param>
    public static void CustomEvent(string name, object value) => Send(name, new() { ["value"] = value });

    public static void TutorialStep(int value) => Send("tutorial", new() { ["step"] = value });

    protected override void OnStart() => Send("session start", []);

    protected override void OnDisable() => Send("session end", []);

    private static void Send(string name, Dictionary<string, object> values) => Reports.Send("analytics", name, values);
}
