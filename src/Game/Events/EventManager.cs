namespace Game;

/// <summary>
/// The events that are known by their name, by which parts of the game that don't know each other work together.
/// Listeners run in the order in which they came, before <see cref="TriggerEvent"/> returns. A restart forgets them all.
/// </summary>
public class EventManager : DontDestroyMono<EventManager>
{
    // Joined delegates never change: a listener that adds or removes some doesn't disturb the raise it is in.
    private readonly Dictionary<string, Action<ISimpleEventParam?>?> eventDictionary = [];

    public static void StartListening(string eventName, Action<ISimpleEventParam?> listener)
    {
        var listeners = Instance.eventDictionary;
        listeners[eventName] = listeners.GetValueOrDefault(eventName) + listener;
    }

    /// <summary>Removes the listener's last registration. Objects that end in a restart come too late, which is fine.</summary>
    public static void StopListening(string eventName, Action<ISimpleEventParam?> listener)
    {
        if (Existing?.eventDictionary is { } all && all.TryGetValue(eventName, out var listeners))
            all[eventName] = listeners - listener;
    }

    public static void TriggerEvent(string eventName, ISimpleEventParam? payload = null)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Instance.eventDictionary.GetValueOrDefault(eventName)))
            try
            {
                listener(payload);
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
    }
}

/// <summary>What an event of <see cref="EventManager"/> carries. Each event name has its one record.</summary>
public interface ISimpleEventParam;
