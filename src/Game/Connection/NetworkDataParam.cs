using System.Globalization;

namespace Game;

/// <summary>"onDataReceived": an answer under the name of its request.</summary>
public class NetworkDataParam : ISimpleEventParam
{
    public string? name;
    public object? data;
    public string dataBuffer = "";

    /// <summary>What the sender of the request wanted back with the answer.</summary>
    public Dictionary<string, string>? sendData;

    /// <summary>The answer as a record. One that can't be read is an error of the server.</summary>
    public T Read<T>() where T : class => Json.Read<T>(dataBuffer) ?? throw new FormatException($"the answer to {name} can't be read");

    /// <summary>What the sender of the request left for its answer.</summary>
    public string SentText(string key) =>
        sendData?.GetValueOrDefault(key) ?? throw new KeyNotFoundException($"{name} was sent without \"{key}\"");

    public int SentNumber(string key) => int.Parse(SentText(key), CultureInfo.InvariantCulture);

    /// <summary>Reads the record, does what it changes, and sends it to the screens that show it.</summary>
    public void Send<T>(Action<T>? apply = null) where T : class => Send(static _ => true, apply);

    /// <summary>The same, if the server has agreed. An answer that refuses changes nothing and is not sent on.</summary>
    public void Send<T>(Predicate<T> isDone, Action<T>? apply) where T : class
    {
        var record = Read<T>();
        if (!isDone(record)) return;
        apply?.Invoke(record);
        EventHolder<T>.Send(record);
    }
}

/// <summary>"onRequestRefused": a request has ended without an answer that could be used, and isn't sent again by itself.</summary>
public class RequestRefusedEventParam : ISimpleEventParam
{
    public string name = "";

    /// <summary>The server's error code; 0 if what it sent was no answer at all.</summary>
    public int error;
}
