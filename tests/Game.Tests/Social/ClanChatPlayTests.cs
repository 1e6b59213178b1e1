using Engine;

namespace Game.Tests;

/// <summary>The clan's chat with its computer players, on the game's own server.</summary>
public sealed class ClanChatPlayTests : PlayTest
{
    private ClanPopup home = null!;

    private int CountMessages(string text) =>
        home.Node.FindAllBelow<ClansChatMessage>().Count(message => message.msgText?.Text == text);

    [Fact]
    public void Messages_arrive_once_despite_a_bad_connection()
    {
        Join();
        Pictures.Save("clans/real chat");
        Say("Hello everybody!");
        Until(() => CountMessages("Hello everybody!") == 1, 1 / 60.0);

        // The server gets the message, but its answer is lost.
        Wire.LosesAnswers = true;
        Say("Who took my sausage?");
        var field = home.chatPage.input.field;
        Until(() => field.Text == "Who took my sausage?", 1 / 60.0);
        Assert.Equal(0, CountMessages("Who took my sausage?"));
        Wire.LosesAnswers = false;
        Keyboard.Press(Key.Enter, false);
        Until(() => CountMessages("Who took my sausage?") == 1, 1 / 60.0);

        Wire.Cut();
        Say("Still there?");
        Until(() => Screens.GetPopup(PopupType.NO_INTERNET) != null, 1 / 60.0);
        Wire.Mend();
        Until(() => CountMessages("Still there?") == 1, 1 / 60.0);
        Assert.Equal("", field.Text);

        Screens.ClosePopup(PopupType.CLAN, forced: true);
        home = Open<ClanPopup>(PopupType.CLAN);
        Assert.Equal([1, 1, 1], new[] { "Hello everybody!", "Who took my sausage?", "Still there?" }.Select(CountMessages));
    }

    [Fact]
    public void Players_can_type_on_after_a_click_on_the_send_button_and_after_a_look_at_another_screen()
    {
        Join();
        Tap(home.Node.Find("ButtonMessage")!);
        Keyboard.Type("Hello everybody!");
        Tap(home.Node.Find("ButtonSend")!);
        Keyboard.Type("How are you?");
        Assert.Equal("How are you?", home.chatPage.input.field.Text);
        Until(() => CountMessages("Hello everybody!") == 1, 1 / 60.0);

        Screens.ClosePopup(PopupType.CLAN, forced: true);
        home = Open<ClanPopup>(PopupType.CLAN);
        Assert.Equal("How are you?", home.chatPage.input.field.Text);
    }

    private void Join()
    {
        StartServer(static player => player.Level = 30);
        var filter = new Dictionary<string, string> { ["search"] = "", ["region"] = "ALL", ["can_join"] = "1" };
        var answer = AwaitAnswer(() => Network.doRequest("clansList", "clans/filter", filter), "clansList");
        var clans = answer.Read<ClansListData>().clans_list;
        var id = clans.First(static clan => clan is { type: "public", no_join: false }).id;
        AwaitAnswer(() => Network.doRequest("clanJoin", "clans/join", new() { ["id"] = $"{id}" }), "clanJoin");
        home = Open<ClanPopup>(PopupType.CLAN);
    }

    private void Say(string text)
    {
        // After a message the field keeps the focus.
        if (Keyboard.Focus == null)
            Tap(home.Node.Find("ButtonMessage")!);
        home.chatPage.input.field.Type(text);
        Keyboard.Press(Key.Enter, false);
    }
}
