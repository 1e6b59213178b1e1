using System.Net.NetworkInformation;

namespace Game;

public partial class NetworkController
{
    private Action? reconnected;

    /// <summary>False while the device has no network, and while the server can't be reached.</summary>
    public static bool IsConnected => !Http.ServerLost && (IsServerHere || NetworkInterface.GetIsNetworkAvailable());

    private static bool IsServerHere => Uri.TryCreate(Const.SERVER_URL, UriKind.Absolute, out var server) && server.IsLoopback;

    /// <summary>Whether there is a connection. If not, the action runs once there is one again.</summary>
    public bool ConnectionReady(Action returnAction)
    {
        if (IsConnected) return true;
        WaitDisconnect(returnAction);
        return false;
    }

    /// <summary>Tells the player that there is no connection, and runs the action once there is one.</summary>
    public void WaitDisconnect(Action returnAction)
    {
        PopupManager.Instance?.OpenForce(PopupType.NO_INTERNET);
        if (IsConnected)
        {
            returnAction();
            return;
        }
        var waits = reconnected != null;
        reconnected += returnAction;
        if (!waits) Run(WaitForConnection);
    }

    private async Task WaitForConnection(Steps steps)
    {
        while (!IsConnected)
        {
            await steps.RealSeconds(Const.NETWORK_CHECK_INTERVAL);
            if (Http.ServerLost) await steps.For(Http.LookForServer(Const.SERVER_URL + "/static/static_hash.json"));
        }
        var actions = reconnected;
        reconnected = null;
        actions?.Invoke();
    }
}
