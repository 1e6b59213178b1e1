using Engine;
using Engine.Art;

namespace Game.Tests;

/// <summary>An empty scene in which the game's screens can be opened, with the English texts.</summary>
public abstract class ScreenTest : EngineTest
{
    protected ScreenTest()
    {
        Files = new GameFiles();
        Layouts.Use(typeof(Popup).Assembly, typeof(ScreenTest).Assembly);
        Scene = Layouts.Read("scene", "<ScreenLayers><Popup name='Main' inset='0'><Image fit='Cover' inset='0' /></Popup></ScreenLayers>")!.Create(Root);
        Scene.FindBelow<Image>()!.Sprite = Assets.Sprite("backgrounds/Lab_main_bg");
        Screens = PopupManager.Instance;
        Screens.OpenFromScena(PopupType.MAIN, Scene.FindBelow<Popup>());
        Frames(20);
    }

    protected GameFiles Files { get; }

    protected Node Scene { get; }

    protected PopupManager Screens { get; }

    public override void Dispose()
    {
        // The scene's services take their leave, or the next test would find them.
        Root.Destroy();
        DontDestroyMono.DestroyAll();
        Files.Dispose();
        base.Dispose();
    }

    /// <summary>Opens a screen and waits until it has come in.</summary>
    protected T Open<T>(PopupType kind, IOpenDataPopup? openData = null) where T : Popup
    {
        Screens.Open(kind, openData);
        Until(() => Screens.GetDataPopup(kind) is null or { IsLoaded: true });
        Frames(15);
        return Screens.GetPopup<T>() ?? throw new InvalidOperationException(string.Join('\n', [$"{kind} doesn't open as {typeof(T).Name}", .. Problems]));
    }

    /// <summary>Shows frames until something has happened. The game's clock moves only by what a frame is said to take.</summary>
    protected static void Until(Func<bool> happened, double frameSeconds = 0) => Until(happened, () => frameSeconds, static () => "it doesn't happen");

    /// <param name="tell">What is wrong if it doesn't happen.</param>
    protected static void Until(Func<bool> happened, Func<double> frameSeconds, Func<string> tell)
    {
        // Only a test that would hang for ever meets this bound, however busy the machine is: it counts what the test itself has worked.
        for (var begin = Environment.CpuUsage.TotalTime; !happened(); Thread.Yield())
        {
            if ((Environment.CpuUsage.TotalTime - begin).TotalSeconds > 20) Assert.Fail(tell());
            GameLoop.Frame(frameSeconds());
        }
    }

    /// <summary>An answer arrives, with what the sender of the request wanted back.</summary>
    protected static void Answer(string name, string text, params (string, string)[] echo) => EventManager.TriggerEvent("onDataReceived",
        new NetworkDataParam { name = name, dataBuffer = text, sendData = echo.ToDictionary(static field => field.Item1, static field => field.Item2) });

    /// <summary>Presses and releases in the middle of an element, through whatever lies above it.</summary>
    protected static void Tap(Node element)
    {
        var place = element.WorldPosition;
        Pointer.Press(place);
        Pointer.Release(place);
    }
}
