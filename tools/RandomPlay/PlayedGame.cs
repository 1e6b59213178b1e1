using System.Diagnostics;
using Engine;
using LocalServer;

namespace RandomPlay;

/// <summary>
/// The whole game with its own server, without a window. Its time passes as fast as the machine computes the frames.
/// </summary>
internal sealed class PlayedGame : IDisposable
{
    public const double FrameSeconds = 1 / 15.0;

    private static readonly TimeSpan MaxWait = TimeSpan.FromSeconds(10);

    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("random-play-");
    private readonly OpenRequests requests = new();
    private readonly PlayServer server;

    /// <param name="saved">The data folder of a saved game; "" for a new player.</param>
    public PlayedGame(string saved, GameClock clock)
    {
        GameLoop.Reset();
        Layouts.Use(typeof(Popup).Assembly);
        Scenes.Builder = static name => Layouts.Find("scenes/" + name)?.Create();
        foreach (var file in saved == "" ? [] : Directory.GetFiles(saved))
            File.Copy(file, Path.Combine(data.FullName, Path.GetFileName(file)));
        LocalStorageController.open(data.FullName);
        server = new PlayServer(null, [], clock, saved == "" ? null : Path.Combine(saved, "server"));
        Const.UseServer(server.Wire.Address);
        ApplicationPause.Clock = clock;
        Start();
    }

    /// <summary>If true, requests reach the server, but its answers are lost.</summary>
    public bool LosesAnswers { set => server.Wire.LosesAnswers = value; }

    /// <summary>The player as saved by the server.</summary>
    public Player SavedPlayer => server.Read(static store => store.GetOrCreatePlayer(DeviceId.Get(), new Random(1), now: 0));

    /// <summary>The screens that the player sees, such as "SHOP CONFIRM".</summary>
    public static string VisibleScreens => PopupManager.Instance is { } screens
        ? string.Join(' ', screens.VisibleScreens.Select(static screen => screen.popupType).Reverse())
        : "";

    public static bool IsOnMainScreen =>
        PopupManager.Instance?.GetPopup(PopupType.MAIN) is { Node.IsShown: true } main && PopupManager.Instance.IsOnTop(main);

    /// <summary>Closes the game's window and starts the game again.</summary>
    public void Restart()
    {
        GameLoop.Pause(true);
        LocalStorageController.settings.Flush();
        LocalStorageController.open(data.FullName);
        // The last game must not send anything more to the server.
        Scenes.Current.Destroy();
        GameLoop.Pause(false);
        Start();
    }

    /// <summary>Lets time pass, except while an answer is awaited: so the same steps have the same result.</summary>
    public void Wait(double seconds)
    {
        for (var end = Time.Real + seconds; Time.Real < end; GameLoop.Frame(FrameSeconds))
            AwaitAnswers();
        AwaitAnswers();
    }

    public void Dispose()
    {
        Scenes.Current.Destroy();
        server.Dispose();
        requests.Dispose();
        data.Delete(recursive: true);
    }

    private void Start()
    {
        ApplicationPause.GameReset();
        Wait(4);
    }

    private void AwaitAnswers()
    {
        // If an answer never comes, time goes on, and shows what the player can do then.
        for (var begin = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(begin) < MaxWait; GameLoop.Frame(0))
        {
            if (!requests.Any && ScreenLock.Instance?.screenLocker is not { Active: true })
                return;
            Thread.Sleep(1);
        }
    }
}
