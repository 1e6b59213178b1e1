using Engine;

namespace Game.Tests;

/// <summary>A scene whose requests go to a server of the test's own.</summary>
public abstract class ServerTest : ScreenTest
{
    protected const string OldPlayer = """{"profile":{"skin":"gorvin"}}""";

    protected ServerTest()
    {
        Const.useServer(Server.Address);
        // The test before may have left off without a server.
        Task.Run(() => Http.LookForServer(Server.Address)).Wait();
        Server.Forget();
        Requests = new Node("MainCamera", Root).Add<NetworkController>();
        EventManager.StartListening("onDataReceived", payload => Received.Add((NetworkDataParam)payload!));
    }

    protected TestServer Server { get; } = new();

    protected NetworkController Requests { get; }

    protected List<NetworkDataParam> Received { get; } = [];

    public override void Dispose()
    {
        Requests.Node.Destroy();
        Server.Dispose();
        base.Dispose();
    }
}
