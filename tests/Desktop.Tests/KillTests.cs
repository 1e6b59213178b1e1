namespace Desktop.Tests;

/// <summary>Kills the game and its server at random moments. GORVINS_KILLS sets how often.</summary>
public sealed class KillTests : IDisposable
{
    private readonly VirtualScreen screen = new();
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("gorvins-");

    [Fact]
    public void However_often_the_game_is_killed_the_next_start_works_and_the_player_is_still_there()
    {
        var kills = int.TryParse(Environment.GetEnvironmentVariable("GORVINS_KILLS"), out var wanted) ? wanted : 4;
        var random = new Random(kills);
        string player;
        using (var game = Start())
        {
            game.Tap("Agree", "ButtonDone", "ButtonSelectF/Image");
            game.WaitFor("INTRO");
            player = game.Player;
        }
        for (var i = 0; i < kills; i++)
        {
            using var game = Start();
            game.WaitForLines(random.Next(12));
        }
        using var last = Start();
        last.WaitFor("MAIN");

        Assert.Equal(player, last.Player);
        Assert.DoesNotContain("PRIVACY_POLICY", last.Screens);
        Assert.DoesNotContain("CHARACTER_CHOOSE", last.Screens);
    }

    public void Dispose()
    {
        screen.Dispose();
        data.Delete(recursive: true);
    }

    private RunningGame Start() => new(screen, data.FullName);
}
