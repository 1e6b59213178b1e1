using System.Globalization;
using System.Numerics;
using Desktop.Tests;
using Engine;

/// <summary>
/// Runs in the game's own process, where the runtime looks for it by this name: the game goes by faster, and its player learns
/// where the buttons are whose names he writes to it.
/// </summary>
internal static class StartupHook
{
    private static readonly TapFinder finger = new();
    private static Touchable? shown;
    private static bool pressed;

    public static void Initialize()
    {
        GameWindow.Speed = 4;
        new Thread(Listen) { IsBackground = true }.Start();
    }

    private static void Listen()
    {
        Pointer.Pressed += static () => pressed = true;
        while (Console.ReadLine() is { } name) MainThread.Run(() => Look(name));
    }

    /// <summary>In each frame, until it has been tapped. If something came between, its place is told again.</summary>
    private static void Look(string name)
    {
        if (pressed && shown != null && Pointer.LastPressed == shown)
        {
            (shown, pressed) = (null, false);
            Console.WriteLine("tapped " + name);
            return;
        }
        if (pressed) (shown, pressed) = (null, false);
        if (shown == null && finger.Find(name) is { } place)
        {
            shown = Pointer.Find(place);
            Tell(place);
        }
        else if (shown == null && TapFinder.Interruptions.Select(finger.Find).FirstOrDefault(static found => found != null) is { } between)
        {
            Tell(between);
        }
        MainThread.Run(() => Look(name));
    }

    /// <summary>In pixels from the window's corner; a unit is as large as a pixel.</summary>
    private static void Tell(Vector2 place) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"place {Scenes.Root.Width / 2 + place.X:0} {Scenes.Root.Height / 2 - place.Y:0}"));
}
