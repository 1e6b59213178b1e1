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
        Scene.Below<Image>()!.Sprite = Assets.Sprite("backgrounds/Lab_main_bg");
        Screens = PopupManager.Instance;
        Screens.OpenFromScena(PopupType.MAIN, Scene.Below<Popup>());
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

    /// <summary>Presses and releases in the middle of an element, through whatever lies above it.</summary>
    protected static void Tap(Node element)
    {
        var place = element.WorldPosition;
        Pointer.Press(place);
        Pointer.Release(place);
    }
}
