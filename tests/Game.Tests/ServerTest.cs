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
        Server.ClearRequests();
        Network = new Node("MainCamera", Root).Add<NetworkController>();
        EventManager.StartListening("onDataReceived", payload => Answers.Add((NetworkDataParam)payload!));
    }

    protected TestServer Server { get; } = new();

    protected NetworkController Network { get; }

    protected List<NetworkDataParam> Answers { get; } = [];

    public override void Dispose()
    {
        Network.Node.Destroy();
        Server.Dispose();
        base.Dispose();
    }
}
