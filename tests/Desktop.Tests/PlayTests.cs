
namespace Desktop.Tests;

public sealed class PlayTests : IDisposable
{
    private readonly VirtualScreen screen = new();
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("gorvins-");

    [Fact]
    public void A_new_player_meets_the_professor_and_the_next_start_spares_him_the_story()
    {
        using (var game = Start())
        {
            game.WaitFor("PRIVACY_POLICY");
            game.ClickUntil("CHARACTER_CHOOSE", (480, 558), (640, 640));
            game.ClickUntil("INTRO", (910, 665));
            game.ClickUntil("GUIDE_DIALOG", (1180, 668));
            // His hand leads to the first fight.
            game.ClickUntil("CAMPAING", (320, 300), (1144, 640));
            game.ClickUntil("DUEL", (150, 510));
            Assert.Equal(0, game.Close());
        }
        using (var game = Start())
        {
            game.ClickUntil("CHARACTER", (320, 300), (88, 155));
            Assert.Equal(["DOWNLOAD", "MAIN", "GUIDE_DIALOG", "GUIDE_ARROW", "CHARACTER"], game.Screens.Take(5));
            Assert.Equal(0, game.Close());
        }
        // Whoever has one of these has the account.
        var folder = new DataFolder(data.FullName);
        var log = folder.Read("game.log");
        Assert.Contains("Received: profileData, ", log);
        Assert.Matches("^[0-9a-f]{32}$", folder.Read("device_id"));
        // Nor may anything be there that looks like it, as a session's id does.
        Assert.DoesNotMatch("[0-9a-f]{32}", log);
    }

    public void Dispose()
    {
        screen.Dispose();
        data.Delete(recursive: true);
    }

    private RunningGame Start() => new(screen, data.FullName);
}
