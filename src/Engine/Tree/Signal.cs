using Engine.Templates;

namespace Engine;

internal interface ISignal
{
    /// <summary>Takes over the listeners that the layout of the copied signal has written, not those that code has added.</summary>
    void CopyFrom(ISignal signal, Copying copies);
}

/// <summary>
/// What a component announces: a click, a changed value. Listeners run in the order in which they were added;
/// one that fails is reported and the others still run. Adding and removing during a call takes effect afterwards.
/// </summary>
public abstract class SignalBase<TListener> : ISignal where TListener : Delegate
{
    protected TListener[] Listeners { get; private set; } = [];

    public int Count => Listeners.Length;

    public void Add(TListener listener) => Listeners = [.. Listeners, listener];

    public void Remove(TListener listener)
    {
        var index = Array.LastIndexOf(Listeners, listener);
        if (index >= 0) Listeners = [.. Listeners[..index], .. Listeners[(index + 1)..]];
    }

    public void Clear() => Listeners = [];

    /// <summary>Leaves this one listener only.</summary>
    public void Set(TListener listener) => Listeners = [listener];

    void ISignal.CopyFrom(ISignal signal, Copying copies)
    {
        foreach (var listener in ((SignalBase<TListener>)signal).Listeners)
            if (listener.Target is BoundCall call) Add((TListener)Delegate.CreateDelegate(typeof(TListener), call.In(copies), listener.Method));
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
