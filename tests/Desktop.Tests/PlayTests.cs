namespace Desktop.Tests;

public sealed class PlayTests : IDisposable
{
    private readonly VirtualScreen screen = new();
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("gorvins-");

    [Fact]
    public void A_new_player_meets_the_professor_and_the_next_start_skips_the_story()
    {
        using (var game = Start())
        {
            game.Tap("Agree", "ButtonDone", "ButtonSelectF/Image", "ButtonSkip");
            game.WaitFor("GUIDE_DIALOG");
            // The guide's hand leads to the first fight.
            game.Tap("GuideButton", "C1");
            game.WaitFor("DUEL");
            Assert.Equal(0, game.Close());
        }
        using (var game = Start())
        {
            game.Tap("GuideButton");
            game.WaitFor("CHARACTER");
            Assert.Equal(["DOWNLOAD", "MAIN", "GUIDE_DIALOG", "GUIDE_ARROW", "CHARACTER"], game.Screens.Take(5));
            Assert.Equal(0, game.Close());
        }

        var folder = new DataFolder(data.FullName);
        var events = folder.Read("events.log").Split('\n');
        Assert.Equal(2, events.Count(static line => line.Contains("session start")));
        Assert.Equal(2, events.Count(static line => line.Contains("session end")));
        // Ids of devices and sessions give access to the account, so the log must not contain them.
        var log = folder.Read("game.log");
        Assert.Contains("Received: profileData, ", log);
        Assert.Matches("^[0-9a-f]{32}$", folder.Read("device_id"));
        // Both have this form.
        Assert.DoesNotMatch("[0-9a-f]{32}", log);
    }

    public void Dispose()
    {
        screen.Dispose();
        data.Delete(recursive: true);
    }

    private RunningGame Start() => new(screen, data.FullName);
}
