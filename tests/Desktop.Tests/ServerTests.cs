using Game;

namespace Desktop.Tests;

/// <summary>Games that play on a server elsewhere.</summary>
[Collection("server")]
public sealed class ServerTests : IDisposable
{
    private readonly VirtualScreen screen = new();
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("gorvins-");
    private readonly PlayServer server = new();

    [Fact]
    public void When_the_server_is_gone_the_game_waits_and_then_repeats_what_was_asked()
    {
        using var game = Start("player");
        game.WaitFor("PRIVACY_POLICY");
        game.ClickUntil("CHARACTER_CHOOSE", (480, 558), (640, 640));
        server.Wire.Cut();
        game.ClickUntil("NO_INTERNET", (910, 665));
        server.Wire.Mend();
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
        using var other = new RunningGame(otherScreen, Path.Combine(data.FullName, "other"), "--server", server.Wire.Address, "--link", invitation);
        other.WaitFor("PRIVACY_POLICY");
        other.ClickUntil("CHARACTER_CHOOSE", (480, 558), (640, 640));
        other.ClickUntil("INTRO", (910, 665));

        Assert.NotEqual(one.Player, other.Player);
        other.WaitForAnswer("checkDeepLinkData");
        Assert.Equal(int.Parse(one.Player), server.Find(other.Player).InvitedBy);
    }

    public void Dispose()
    {
        server.Dispose();
        screen.Dispose();
        data.Delete(recursive: true);
    }

    private RunningGame Start(string name) => new(screen, Path.Combine(data.FullName, name), "--server", server.Wire.Address);
}
