namespace Desktop.Tests;

public sealed class FullScreenTests : IDisposable
{
    private readonly VirtualScreen screen = new("1300x745", "cwm");
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("gorvins-");

    [Fact]
    public void Escape_leaves_the_full_screen_when_nothing_is_left_to_close_and_the_window_has_its_last_size()
    {
        // The window filled nearly the whole screen when the last game ended.
        File.WriteAllText(Path.Combine(data.FullName, "settings.json"), """{ "Window": "1290 720 0" }""");
        using var game = new RunningGame(screen, data.FullName);
        game.WaitFor("PRIVACY_POLICY");
        // The game starts before its window is shown, and keys go to the window in front.
        game.Until("window in front", () => screen.WindowSize == "1290x720");
        screen.Press("F11");
        game.Until("full screen", () => screen.WindowSize == "1300x745");
        game.Until("window", () =>
        {
            screen.Press("Escape");
            return screen.WindowSize == "1290x720";
        });
        screen.Press("Escape");
        game.Tap("Agree", "ButtonDone");
        game.WaitFor("CHARACTER_CHOOSE");
        Assert.Equal(0, game.Close());
    }

    public void Dispose()
    {
        screen.Dispose();
        data.Delete(recursive: true);
    }
}
