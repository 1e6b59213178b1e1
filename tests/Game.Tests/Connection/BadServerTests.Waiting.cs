namespace Game.Tests;

/// <summary>What the player waits for: input is locked, and a screen loads, until the answer is there.</summary>
public partial class BadServerTests
{
    [Theory]
    [InlineData("""{"error":999}""")]
    [InlineData("""{"error":500}""")]
    [InlineData("<html>")]
    [InlineData("")]
    public void Background_requests_lock_no_input_and_close_no_screen(string text)
    {
        Server.Answer("//poll", text).Hold("//poll").Hold("//clans");
        Poll.SendInBackground();
        Until(() => Server.Count("//poll") == 1);
        Assert.False(InputLocked);

        // A background request that fails while a screen loads.
        Screens.Open(PopupType.CLAN);
        Poll.SendInBackground();
        Until(() => Server.Count("//poll") == 2 && Server.Count("//clans") == 1);
        Server.Release("//poll");
        Server.Release("//poll");
        Frames(30);
        Assert.True(InputLocked);
        Assert.Empty(Toasts);
        Server.Release("//clans");
        Until(() => Answers.Exists(answer => answer.name == "clansData"));
        Assert.NotNull(Screens.GetDataPopup(PopupType.CLAN));
    }

    [Fact]
    public void A_login_locks_the_input_only_when_the_player_waits_for_it()
    {
        Server.Answer("//poll", """{"error":101}""").Answer("//quests", """{"error":101}""");
        Server.Answer("//auth/android", """{"sid":"a"}""").Hold("//auth/android");
        Poll.SendInBackground();
        Until(() => Server.Count("//auth/android") == 1);
        Frames(5);
        Assert.False(InputLocked);
        Network.doRequest("quests", "quests");
        Until(() => Server.Count("//quests") == 1);
        Frames(30);
        Assert.True(InputLocked);
        Server.Release("//auth/android");
        Until(() => Answers.Count == 3);
        Assert.False(InputLocked);
    }

    [Fact]
    public void A_screen_waits_for_its_answer_through_a_slow_login()
    {
        Server.Answer("//clans", """{"error":101}""").Answer("/a/clans", "{}");
        Server.Answer("//auth/android", """{"sid":"a"}""").Hold("//auth/android");
        Screens.Open(PopupType.CLAN);
        Until(() => Server.Count("//auth/android") == 1);
        Frames(60, 1);
        Assert.NotNull(Screens.GetDataPopup(PopupType.CLAN));
        Server.Release("//auth/android");
        Until(() => Screens.GetPopup(PopupType.CLAN) is { Node.IsShown: true });
    }

    [Fact]
    public void A_screen_waits_for_a_slow_answer_and_ignores_one_that_comes_after_it_has_closed()
    {
        Server.Hold("//clans");
        Screens.Open(PopupType.CLAN);
        Until(() => Server.Count("//clans") == 1);
        Frames(60, 1);
        Assert.NotNull(Screens.GetDataPopup(PopupType.CLAN));
        Server.Release("//clans");
        Until(() => !InputLocked);
        Assert.True(Screens.GetPopup(PopupType.CLAN)!.Node.IsShown);

        Screens.ClosePopup(PopupType.CLAN);
        Screens.Open(PopupType.CLAN);
        Screens.ClosePopup(PopupType.CLAN);
        Server.Release("//clans");
        Until(() => Answers.Count == 2);
        Frames(5);
        Assert.True(Screens.GetPopup(PopupType.MAIN)!.Node.IsShown);
        Assert.False(InputLocked);
        Assert.Empty(Problems);
    }
}
