using System.Net.NetworkInformation;

namespace Game;

public partial class NetworkController
{
    private readonly OrderedDictionary<object, Action> reconnected = [];

    /// <summary>False while the device has no network, and while the server can't be reached.</summary>
    public static bool IsConnected => !Http.ServerLost && (IsServerHere || NetworkInterface.GetIsNetworkAvailable());

    private static bool IsServerHere => Uri.TryCreate(Const.SERVER_URL, UriKind.Absolute, out var server) && server.IsLoopback;

    /// <summary>
    /// The server is there, but what it gives is of no use, and without it the game can't go on. The player is told so until
    /// it comes: whoever sets this tries again.
    /// </summary>
    internal bool IsStuck
    {
        get;
        set
        {
            field = value;
            if (value) PopupManager.Instance?.OpenForce(PopupType.NO_INTERNET);
        }
    }

    /// <summary>Whether there is a connection. If not, the action runs once there is one again.</summary>
    /// <param name="key">Of actions with equal keys only the first one runs.</param>
    public bool ConnectionReady(Action returnAction, object? key = null)
    {
        if (IsConnected) return true;
        WaitDisconnect(returnAction, key);
        return false;
    }

    /// <summary>Tells the player that there is no connection, and runs the action once there is one.</summary>
    public void WaitDisconnect(Action returnAction, object? key = null)
    {
        PopupManager.Instance?.OpenForce(PopupType.NO_INTERNET);
        if (IsConnected)
        {
            returnAction();
            return;
        }
        if (reconnected.Count == 0) Run(WaitForConnection);
        reconnected.TryAdd(key ?? new object(), returnAction);
    }

    private async Task WaitForConnection(Steps steps)
    {
        while (!IsConnected)
        {
            await steps.RealSeconds(Const.NETWORK_CHECK_INTERVAL);
            if (Http.ServerLost) await steps.WaitFor(Http.LookForServer(Const.SERVER_URL + "/static/static_hash.json"));
        }
        var actions = reconnected.Values.ToList();
        reconnected.Clear();
        foreach (var action in actions) action();
    }
}
