namespace Game;

/// <summary>
/// What the game tells about the play to those who tune it. The three wrappers say what is told and under which names;
/// here it goes out. Test play isn't told.
/// </summary>
public static class Reports
{
    /// <summary>Gets the name of the service, that of the event, and its values.</summary>
    public static Action<string, string, IReadOnlyDictionary<string, object>>? Sink { get; set; }

    internal static void Send(string service, string name, Dictionary<string, object> values)
    {
        if (!Const.is_dev) Sink?.Invoke(service, name, values);
    }
}
