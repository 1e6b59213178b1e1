namespace Desktop.Tests;

public sealed class PlayTests : IDisposable
{
    private readonly VirtualScreen screen = new();
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("gorvins-");

    [Fact]
    public void The_first_start_asks_what_it_must_and_the_next_one_leads_straight_to_the_main_screen()
    {
        using (var game = Start())
        {
            game.WaitFor("PRIVACY_POLICY");
            game.ClickUntil("MAIN", (480, 425), (640, 510));
            Assert.Equal(0, game.Close());
        }
        using (var game = Start())
        {
            game.WaitFor("MAIN");
            Assert.Equal(["DOWNLOAD", "MAIN"], game.Screens);
            Assert.Equal(0, game.Close());
        }
    }

    public void Dispose()
    {
        screen.Dispose();
        data.Delete(recursive: true);
    }

    private RunningGame Start() => new(screen, "--data", data.FullName);
}
