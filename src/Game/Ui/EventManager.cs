using Engine;

namespace Game.Ui;

/// <summary>
/// The events that are known by their name, by which parts of the game that don't know each other work together.
/// Listeners run in the order in which they came, before <see cref="TriggerEvent"/> returns.
/// </summary>
public static class EventManager
{
    // Joined delegates never change: a listener that adds or removes some doesn't disturb the raise it is in.
    private static readonly Dictionary<string, Action<ISimpleEventParam?>?> eventDictionary = [];

    public static void StartListening(string eventName, Action<ISimpleEventParam?> listener) =>
        eventDictionary[eventName] = eventDictionary.GetValueOrDefault(eventName) + listener;

    public static void StopListening(string eventName, Action<ISimpleEventParam?> listener)
    {
        if (eventDictionary.TryGetValue(eventName, out var listeners)) eventDictionary[eventName] = listeners - listener;
    }

    public static void TriggerEvent(string eventName, ISimpleEventParam? payload = null)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(eventDictionary.GetValueOrDefault(eventName)))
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
