using Game.Ui;

namespace Game.Server;

/// <summary>Turns the answers that several screens share into records, and sends those to whoever shows them.</summary>
public class NetworkHandler
{
    public NetworkHandler() => EventManager.StartListening("onDataReceived", OnDataReceived);

    public void DeInit() => EventManager.StopListening("onDataReceived", OnDataReceived);

    private void OnDataReceived(ISimpleEventParam? payload)
    {
    }
}
