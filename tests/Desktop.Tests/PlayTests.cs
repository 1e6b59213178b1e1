namespace Desktop.Tests;

public sealed class PlayTests : IDisposable
{
    private readonly VirtualScreen screen = new();
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("gorvins-");

    [Fact]
    public void A_new_player_is_led_to_his_first_fight_and_the_next_start_spares_him_the_story()
    {
        using (var game = Start())
        {
            game.WaitFor("PRIVACY_POLICY");
            game.ClickUntil("CHARACTER_CHOOSE", (480, 425), (640, 510));
            game.ClickUntil("INTRO", (910, 665));
            game.ClickUntil("GUIDE_DIALOG", (1180, 668));
            game.ClickUntil("GUIDE_ARROW", (640, 300));
            Assert.Equal(0, game.Close());
        }
        using (var game = Start())
        {
            game.WaitFor("GUIDE_DIALOG");
            Assert.Equal(["DOWNLOAD", "MAIN", "GUIDE_DIALOG"], game.Screens);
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
