using Client;
using Engine;

namespace LocalServer.Tests;

/// <summary>Push messages from the server to the game's own classes.</summary>
public sealed class PushTests : ServerTest
{
    private const string SendPath = "test/tell";

    private readonly List<string> messages = [];
    private readonly Node game;
    private int claims;

    public PushTests()
    {
        GameLoop.Reset();
        MainThread.Enter();
        DontDestroyMono.DestroyAll();
        LocalStorageController.open(Path.Combine(Folder, "game"));
        Const.UseServer(Address);
        EventManager.StartListening("onClanNotification", news => messages.Add(((NotificationEventParam)news!).dataStr));
        EventManager.StartListening("onDataReceived", answer =>
        {
            if (((NetworkDataParam)answer!).name == "tokenUpdate")
                claims++;
        });
        AllPaths.Table[SendPath] = request =>
        {
            request.Pushes.Send(request.Number("to"), "Clan_data", request.Text("what"));
            return request.Text("what") == "refused" ? throw new Refused(ErrorCode.InvalidRequest) : null;
        };
        game = new Node("MainCamera", Scenes.Current);
        game.Add<NetworkController>();
        game.Add<FireBase>();
    }

    public override void Dispose()
    {
        game.Destroy();
        DontDestroyMono.DestroyAll();
        AllPaths.Table.Remove(SendPath);
        Const.UseServer("");
        SynchronizationContext.SetSynchronizationContext(null);
        base.Dispose();
    }

    [Fact]
    public void A_player_gets_only_his_own_messages_and_none_of_failed_requests()
    {
        // The game logs in with its first request, and then claims its messages.
        NetworkController.Instance!.doRequest("profileData", "main");
        Until(() => claims == 1);
        var (me, other) = (AppData.myId, WaitFor(LogIn("other")));

        WaitFor(other.GetError(SendPath, ("to", $"{other.Player}"), ("what", "for the other")));
        WaitFor(other.GetError(SendPath, ("to", $"{me}"), ("what", "refused")));
        WaitFor(other.GetError(SendPath, ("to", $"{me}"), ("what", "hello")));
        Until(() => messages.Count > 0);
        Assert.Equal(["\"hello\""], messages);
    }

    [Fact]
    public void The_game_reconnects_after_a_restart_of_the_server()
    {
        NetworkController.Instance!.doRequest("profileData", "main");
        Until(() => claims == 1);
        Restart();
        Const.UseServer(Address);
        game.Get<EventSource>()!.Address = Address + "/events";

        // A message is lost while the game isn't connected yet, so it is sent until one arrives.
        var other = WaitFor(LogIn("other"));
        while (messages.Count == 0)
        {
            WaitFor(other.GetError(SendPath, ("to", $"{AppData.myId}"), ("what", "hello")));
            GameLoop.Frame(0.1);
        }
    }

    private static T WaitFor<T>(Task<T> task)
    {
        Until(() => task.IsCompleted);
        return task.Result;
    }

    /// <summary>Runs frames until the condition is true. If it never is, the test hangs.</summary>
    private static void Until(Func<bool> happened, double frameSeconds = 0)
    {
        for (; !happened(); Thread.Yield())
            GameLoop.Frame(frameSeconds);
    }
}
