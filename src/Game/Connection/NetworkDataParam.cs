namespace Game;

/// <summary>"onDataReceived": an answer under the name of its request.</summary>
public class NetworkDataParam : ISimpleEventParam
{
    public string? name;
    public object? data;
    public string dataBuffer = "";

    /// <summary>What the sender of the request wanted back with the answer.</summary>
    public Dictionary<string, string>? sendData;
}
