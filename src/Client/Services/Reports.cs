namespace Client;

/// <summary>
/// Passes on analytics reports. The classes <see cref="StatAppsFlyer"/>, <see cref="StatDevToDev"/> and
/// <see cref="StatMyTracker"/> define their contents. Nothing is reported in development.
/// </summary>
public static class Reports
{
    /// <summary>Gets the name of the service, the name of the event, and its values.</summary>
    public static Action<string, string, IReadOnlyDictionary<string, object>>? Sink { get; set; }

    internal static void Send(string service, string name, Dictionary<string, object> values)
    {
        if (!Const.is_dev)
            Sink?.Invoke(service, name, values);
    }
}
