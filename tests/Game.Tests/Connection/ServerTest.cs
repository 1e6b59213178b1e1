using System.Diagnostics;
using Engine;

namespace Game.Tests;

/// <summary>A scene whose requests go to a server of the test's own.</summary>
public abstract class ServerTest : ScreenTest
{
    protected const string OldPlayer = """{"profile":{"skin":"gorvin"}}""";

    protected ServerTest()
    {
        // Only the screens of the start and the settings are real here. All others stand empty, built or not: they would
        // send requests of their own.
        Layouts.Use(name => name == "Social/Clan" ? "<Waiting inset='0' />"
            : name.Split('/')[0] is "kit" or "Ui" or "Core" or "Server" ? Engine.Content.Read($"layouts/{name}.xml") : "<Popup inset='0' />");
        Const.useServer(Server.Address);
        // The test before may have left off without a server.
        Task.Run(() => Http.LookForServer(Server.Address)).Wait();
        Server.Asked.Clear();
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

    /// <summary>Shows frames until something has happened. The game's clock moves only by what a frame is said to take.</summary>
    protected static void Until(Func<bool> happened, double frameSeconds = 0)
    {
        // Only a test that would hang for ever meets this bound.
        for (var clock = Stopwatch.StartNew(); !happened(); Thread.Yield())
        {
            if (clock.Elapsed.TotalSeconds > 60) Assert.Fail("it doesn't happen");
            GameLoop.Frame(frameSeconds);
        }
    }

    /// <summary>Its load step ends with the answer that it asks for.</summary>
    public class Waiting : Popup
    {
        public override void OnLoad()
        {
            EventManager.StartListening("onDataReceived", Complete);
            NetworkController.Instance!.doRequest("clansData", "clans");
        }

        protected override void OnDestroy() => EventManager.StopListening("onDataReceived", Complete);

        private void Complete(ISimpleEventParam? payload)
        {
            if (payload is NetworkDataParam { name: "clansData" }) CompleteLoad();
        }
    }
}
