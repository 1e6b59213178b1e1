namespace Client;

/// <summary>
/// Events by the type of the record that they carry. The last record of each type is kept, also when the game restarts, so that a
/// screen opened later reads it here instead of asking the server.
/// </summary>
public static class EventHolder<T> where T : class
{
    // The array is replaced, not changed, so that actions may be added and removed while they are called.
    private static Action<T>[] actions = [];
    private static T? lastData;

    /// <summary>With <paramref name="lastNotify"/> the action is called at once with the last record, if there is one.</summary>
    public static void Add(Action<T> action, bool lastNotify = false)
    {
        actions = [.. actions, action];
        if (lastNotify && lastData != null)
            Call(action, lastData);
    }

    public static void Remove(Action<T> action)
    {
        var index = Array.IndexOf(actions, action);
        if (index >= 0)
            actions = [.. actions[..index], .. actions[(index + 1)..]];
    }

    /// <summary>Removes all actions; the last record stays.</summary>
    public static void Remove() => actions = [];

    public static void Send(T data)
    {
        lastData = data;
        foreach (var action in actions)
            Call(action, data);
    }

    public static T? GetLast() => lastData;

    public static void Clear()
    {
        actions = [];
        lastData = null;
    }

    private static void Call(Action<T> action, T data)
    {
        try
        {
            action(data);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
