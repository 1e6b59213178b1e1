namespace Game;

/// <summary>
/// How components listen: until they are destroyed, without having to say so. Who stops earlier uses the buses themselves.
/// </summary>
public static class Listening
{
    extension(Component listener)
    {
        /// <summary>Hears an event by its name, with the record that belongs to the name.</summary>
        public void Listen<T>(string eventName, Action<T> action) where T : ISimpleEventParam => listener.Listen(eventName, payload =>
        {
            if (payload is T record) action(record);
        });

        /// <summary>Hears an event by its name, whatever it carries.</summary>
        public void Listen(string eventName, Action<ISimpleEventParam?> action)
        {
            EventManager.StartListening(eventName, action);
            listener.WhenDestroyed(() => EventManager.StopListening(eventName, action));
        }

        /// <summary>Hears each record of a type, and with <paramref name="lastNotify"/> the last one at once.</summary>
        public void Listen<T>(Action<T> action, bool lastNotify = false) where T : class
        {
            EventHolder<T>.Add(action, lastNotify);
            listener.WhenDestroyed(() => EventHolder<T>.Remove(action));
        }

        public void Listen(Signal signal, Action action)
        {
            signal.Add(action);
            listener.WhenDestroyed(() => signal.Remove(action));
        }

        /// <summary>Hears the answers to the requests of this name.</summary>
        public void ListenToAnswer(string requestName, Action<NetworkDataParam> action) => listener.Listen<NetworkDataParam>("onDataReceived", answer =>
        {
            if (answer.name == requestName) action(answer);
        });

        /// <summary>Hears that a request of this name was refused, with the server's error code.</summary>
        public void ListenToRefusal(string requestName, Action<int> action) => listener.Listen<RequestRefusedEventParam>("onRequestRefused", refused =>
        {
            if (refused.name == requestName) action(refused.error);
        });
    }
}
