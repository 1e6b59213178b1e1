namespace Bench;

/// <summary>Takes the place of the game's server, whose answers the screens show.</summary>
internal static class Server
{
    public static void Answer(string name, object record) => Answer(name, Json.Write(record));

    public static void Answer(string name, string data) =>
        EventManager.TriggerEvent("onDataReceived", new NetworkDataParam { name = name, dataBuffer = data });
}
