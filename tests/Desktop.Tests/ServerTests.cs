using Client;

namespace Desktop.Tests;

/// <summary>Two games on a shared server.</summary>
[Collection("server")]
public sealed class ServerTests : IDisposable
{
    private readonly VirtualScreen screen = new();
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("gorvins-");
    private readonly PlayServer server = new();

    [Fact]
    public void A_player_brings_a_friend_to_the_same_server()
    {
        using var one = Start("one");
        one.Tap("Agree", "ButtonDone");
        one.WaitFor("CHARACTER_CHOOSE");
        // As in many remote sessions. The game draws with 32 bits and has to convert its frames.
        using var otherScreen = new VirtualScreen(bitsPerPixel: 16);
        var invitation = FireBase.getDynamicLink(int.Parse(one.Player).ToString("X"));
        var otherData = Path.Combine(data.FullName, "other");
        using var other = new RunningGame(otherScreen, otherData, "--server", server.Wire.Address, "--link", invitation);
        other.Tap("Agree", "ButtonDone", "ButtonSelectF/Image");
        other.WaitFor("INTRO");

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
