using Engine;
using Game;

namespace LocalServer.Tests;

/// <summary>Messages from the server, as the game hears them.</summary>
public sealed class PushTests : ServerTest
{
    private const string Tell = "test/tell";

    private readonly List<string> heard = [];
    private readonly Node game;
    private int claims;

    public PushTests()
    {
        GameLoop.Reset();
        MainThread.Enter();
        DontDestroyMono.DestroyAll();
        LocalStorageController.open(Path.Combine(Folder, "game"));
        Const.useServer(Address);
        EventManager.StartListening("onClanNotification", news => heard.Add(((NotificationEventParam)news!).dataStr));
        EventManager.StartListening("onDataReceived", answer => claims += ((NetworkDataParam)answer!).name == "tokenUpdate" ? 1 : 0);
        AllPaths.Table[Tell] = request =>
        {
            request.Pushes.Send(request.Number("to"), "Clan_data", request.Text("what"));
            return request.Text("what") == "refused" ? throw new Refused(Code.Senseless) : null;
        };
        game = new Node("MainCamera", Scenes.Current);
        game.Add<NetworkController>();
        game.Add<FireBase>();
    }

    public override void Dispose()
    {
        game.Destroy();
        DontDestroyMono.DestroyAll();
        AllPaths.Table.Remove(Tell);
        Const.useServer("");
        SynchronizationContext.SetSynchronizationContext(null);
        base.Dispose();
    }

    [Fact]
    public void A_player_hears_what_is_meant_for_him_and_only_what_has_happened()
    {
        // The login comes with the first request, and the messages are claimed after it.
        NetworkController.Instance!.doRequest("profileData", "main");
        Until(() => claims == 1);
        var (me, other) = (AppData.myId, Ended(LogIn("other")));

        Ended(other.Try(Tell, ("to", $"{other.Player}"), ("what", "for the other")));
        Ended(other.Try(Tell, ("to", $"{me}"), ("what", "refused")));
        Ended(other.Try(Tell, ("to", $"{me}"), ("what", "hello")));
        Until(() => heard.Count > 0);
        Assert.Equal(["\"hello\""], heard);
    }

    [Fact]
    public void The_game_listens_again_when_the_server_is_back()
    {
        NetworkController.Instance!.doRequest("profileData", "main");
        Until(() => claims == 1);
        Restart();
        Const.useServer(Address);
        game.Get<EventSource>()!.Address = Address + "/events";

        // Who isn't listening yet misses a message, so it is sent until it is heard.
        var other = Ended(LogIn("other"));
        while (heard.Count == 0)
        {
            Ended(other.Try(Tell, ("to", $"{AppData.myId}"), ("what", "hello")));
            GameLoop.Frame(0.1);
        }
    }

    private static T Ended<T>(Task<T> task)
    {
        Until(() => task.IsCompleted);
        return task.Result;
    }

    /// <summary>Shows frames until something has happened; it must, or the test hangs.</summary>
    private static void Until(Func<bool> happened, double frameSeconds = 0)
    {
        for (; !happened(); Thread.Yield()) GameLoop.Frame(frameSeconds);
    }
}
