using Engine;

namespace Game.Tests;

public class LinkTests : EngineTest
{
    private readonly List<string> received = [];

    public LinkTests()
    {
        DontDestroyMono.DestroyAll();
        EventManager.StartListening("onDynamicLinkReceived", link => received.Add(((SimpleEventParam)link!).name));
        Device.Clipboard = "";
    }

    [Fact]
    public void Invitations_are_found_in_the_start_link_and_on_the_clipboard()
    {
        var link = FireBase.getDynamicLink("ab-12");
        Assert.EndsWith("%3Fuuid%3Dab-12", link);

        FireBase.StartLink = link;
        var services = new Node("MainCamera", Root).Add<FireBase>();
        Frames(1);
        Assert.True(services.initialized);

        // The same link is still on the clipboard when the player returns. Then a friend's message with a second one is copied.
        Device.Clipboard = link;
        GameLoop.Focus(true);
        Device.Clipboard = $"Come and play!\n{FireBase.getDynamicLink("cd")} See you";
        GameLoop.Focus(true);
        const string deepLink = "http://gorvins.example/vemo/deeplink/?uuid=";
        Assert.Equal([deepLink + "ab-12", deepLink + "cd"], received);
        Assert.Empty(Problems);
    }

    [Theory]
    [InlineData("my password")]
    [InlineData("https://bank.example/?session=12&link=http%3A%2F%2Fgorvins.example")]
    [InlineData("https://link.gorvins.example/?afl=&link=http://elsewhere.example/?uuid=1")]
    [InlineData("https://link.gorvins.example/?afl=&link=http:%2F%2Fgorvins.example%2Fvemo%2Fdeeplink%2F%3Fuuid%3D")]
    public void Nothing_else_on_the_clipboard_is_passed_on(string text)
    {
        Device.Clipboard = text;
        new Node("MainCamera", Root).Add<FireBase>();
        Frames(1);
        Assert.Empty(received);
    }
}
