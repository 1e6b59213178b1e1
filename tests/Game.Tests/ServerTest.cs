using Engine;

namespace Game.Tests;

/// <summary>Base of tests that define the server's answers themselves.</summary>
public abstract class ServerTest : ScreenTest
{
    protected const string ExistingPlayer = """{"profile":{"skin":"gorvin"}}""";

    private readonly HttpClient usualClient = Http.Client;

    protected ServerTest()
    {
        Http.Client = new HttpClient(new PromptAnswers(Server));
        Const.UseServer(Server.Address);
        // The previous test may have ended without a connection.
        Task.Run(() => Http.CheckServer(Server.Address)).Wait();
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
        Http.Client.Dispose();
        Http.Client = usualClient;
        Server.Dispose();
        base.Dispose();
    }
}
