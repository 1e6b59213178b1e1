using Game;
using LocalServer;

namespace Desktop.Tests;

/// <summary>Games that play on a server elsewhere.</summary>
public sealed class ServerTests : IDisposable
{
    private readonly VirtualScreen screen = new();
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("gorvins-");
    private readonly LocalGame server;
    private readonly Wire wire;

    public ServerTests()
    {
        server = LocalGame.Start(new DataFolder(Path.Combine(data.FullName, "server")), Path.Combine(AppContext.BaseDirectory, "content"));
        wire = new Wire(server.Address);
    }

    [Fact]
    public void When_the_server_is_gone_the_game_waits_and_then_repeats_what_was_asked()
    {
        using var game = Start("player");
        game.WaitFor("PRIVACY_POLICY");
        game.ClickUntil("CHARACTER_CHOOSE", (480, 558), (640, 640));
        wire.Cut();
        game.ClickUntil("NO_INTERNET", (910, 665));
        wire.Mend();
        game.WaitFor("INTRO");
    }

    [Fact]
    public void A_player_brings_a_friend_to_the_same_server()
    {
        using var one = Start("one");
        one.WaitFor("PRIVACY_POLICY");
        one.ClickUntil("CHARACTER_CHOOSE", (480, 558), (640, 640));
        using var otherScreen = new VirtualScreen();
        var invitation = FireBase.getDynamicLink(int.Parse(one.Player).ToString("X"));
        using var other = new RunningGame(otherScreen, Path.Combine(data.FullName, "other"), "--server", wire.Address, "--link", invitation);
        other.WaitFor("PRIVACY_POLICY");
        other.ClickUntil("CHARACTER_CHOOSE", (480, 558), (640, 640));
        other.ClickUntil("INTRO", (910, 665));

        Assert.NotEqual(one.Player, other.Player);
        other.WaitForAnswer("checkDeepLinkData");
        Assert.Equal(int.Parse(one.Player), InviterOf(int.Parse(other.Player)));
    }

    public void Dispose()
    {
        wire.Dispose();
        server.Stop();
        screen.Dispose();
        data.Delete(recursive: true);
    }

    /// <summary>What the server has kept. Its own files are its alone while it runs.</summary>
    private int InviterOf(int player)
    {
        var copy = Path.Combine(data.FullName, "copy");
        Directory.CreateDirectory(copy);
        foreach (var file in Directory.GetFiles(Path.Combine(data.FullName, "server"), "players.db*"))
            File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        using var store = new Store(new DataFolder(copy));
        return store.FindPlayer(player)!.InvitedBy;
    }

    private RunningGame Start(string name) => new(screen, Path.Combine(data.FullName, name), "--server", wire.Address);
}
