using Engine.Templates;

namespace Engine;

internal interface ISignal
{
    /// <summary>Copies the listeners that a layout has attached to the other signal, but not those added by code.</summary>
    void CopyFrom(ISignal signal, CopyMap copies);
}

/// <summary>
/// Tells listeners that something has happened, such as a click or a change of a value. They are called in the order in which
/// they were added. An error in one is logged, and the others are still called. Adding or removing listeners during a call
/// takes effect afterwards.
/// </summary>
public abstract class SignalBase<TListener> : ISignal where TListener : Delegate
{
    protected TListener[] Listeners { get; private set; } = [];

    public void Add(TListener listener) => Listeners = [.. Listeners, listener];

    public void Remove(TListener listener)
    {
        var index = Array.LastIndexOf(Listeners, listener);
        if (index >= 0)
            Listeners = [.. Listeners[..index], .. Listeners[(index + 1)..]];
    }

    public void Clear() => Listeners = [];

    /// <summary>Replaces all listeners by this one.</summary>
    public void ReplaceAll(TListener listener) => Listeners = [listener];

    void ISignal.CopyFrom(ISignal signal, CopyMap copies)
    {
        foreach (var listener in ((SignalBase<TListener>)signal).Listeners)
            if (listener.Target is BoundCall call)
                Add((TListener)Delegate.CreateDelegate(typeof(TListener), call.CopyFor(copies), listener.Method));
    }
}

public sealed class Signal : SignalBase<Action>
{
    public void Invoke()
    {
        foreach (var listener in Listeners)
        {
            try
            {
                listener();
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }
}

public sealed class Signal<T> : SignalBase<Action<T>>
{
    public void Invoke(T value)
    {
        foreach (var listener in Listeners)
        {
            try
            {
                listener(value);
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }
}
