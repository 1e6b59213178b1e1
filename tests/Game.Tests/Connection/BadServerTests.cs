using Engine;

namespace Game.Tests;

/// <summary>What a server or the way to it can do wrong, and what the player gets to see of it.</summary>
public class BadServerTests : ConnectionTest
{
    private readonly TestClock clock = new();

    public BadServerTests() => Http.Clock = clock;

    private bool InputLocked => Scene.Child("ScreenLocker")!.Active || Scene.Child("LoaderLock")!.Active;

    private List<string?> Toasts => [.. HintsController.Instance!.Node.FindAllBelow<Label>().Select(label => label.Text)];

    public override void Dispose()
    {
        Http.Clock = TimeProvider.System;
        base.Dispose();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_request_reaches_the_server_once_even_if_the_connection_closes_without_an_answer(bool hasForm)
    {
        Server.Answer("//hero/buy", "{}").Answer("//hero/buy", "", length: -1);
        for (var i = 1; i <= 2; i++)
        {
            Network.doRequest("buy", "hero/buy", hasForm ? [] : null);
            Until(() => Answers.Count == i);
        }
        Assert.Equal(["buy", "null"], Answers.Select(answer => answer.name));
        Assert.Equal(2, Server.Count("//hero/buy"));
        Assert.Equal([JsonLocalization.Localize("Err.No_answer")], Toasts);
    }

    [Theory]
    [InlineData("hero/buy", false)]
    [InlineData("quests", true)]
    public void Who_missed_an_answer_and_went_on_needs_a_new_profile(string next, bool needed)
    {
        Server.Answer("//hero/buy", "").Answer("//hero/buy", "{}");
        Network.doRequest("buy", "hero/buy");
        Until(() => Answers.Count == 1);
        Network.doRequest("next", next);
        Until(() => Answers.Count == 2);
        Network.CatchUp();
        Assert.Equal(needed, Answers.Exists(static answer => answer.name == "reloadMain"));
    }

    [Fact]
    public void Who_wants_what_is_no_longer_so_is_told_and_sees_how_things_stand()
    {
        var refusals = 0;
        EventManager.StartListening("onRequestRefused", _ => refusals++);
        AppData.hero = new();
        Server.Answer("//hero/wear_item", """{"error":400}""").Answer("//hero/character", "{}");
        for (var i = 1; i <= 2; i++)
        {
            Network.doRequest("wearCharacterItem", "hero/wear_item", new() { ["id"] = "5" });
            Until(() => refusals == i && Answers.Exists(static answer => answer.name == "characterData"));
            Assert.Equal([JsonLocalization.Localize("Err.Out_of_date")], Toasts);
        }
        // The second time he knows, and nothing new can be seen.
        Assert.Equal(["characterData", "reloadMain"], Answers.Select(static answer => answer.name).Order());
        Assert.Empty(Problems);
    }

    [Theory]
    [InlineData("hero/buy", 500, true)]
    [InlineData("hero/buy", 999, false)]
    [InlineData("battle/arena", 500, true)]
    [InlineData("main", 500, false)]
    public void Whoever_waits_for_a_server_that_fails_hears_of_it(string path, int error, bool told)
    {
        var refused = false;
        EventManager.StartListening("onRequestRefused", _ => refused = true);
        Server.Answer("//" + path, $$"""{"error":{{error}}}""");
        if (path == "battle/arena") Network.getBattleData("arena", "", 0);
        else Network.doRequest("x", path);
        Until(() => refused);
        Assert.Equal(told ? [JsonLocalization.Localize("Err.No_answer")] : [], Toasts);
    }

    [Theory]
    [InlineData(5_000_000, 200, "null")]
    [InlineData(100_000, 200, "quests")]
    [InlineData(100_000, 500, "null")]
    public void Of_a_long_answer_the_log_has_only_the_beginning_and_nothing_of_the_session(int length, int status, string announced)
    {
        LocalStorageController.saveSessionId("secret");
        using var log = new LogLines();
        Server.Answer("/secret/quests", $$"""{"message":"no /secret/quests here, {{new string('x', length)}}"}""", status);
        Network.doRequest("quests", "quests");
        Until(() => Answers.Count == 1);
        Assert.Equal(announced, Answers[0].name);
        Assert.DoesNotContain(log.Lines, line => line.Length > 1000 || line.Contains("secret"));
        Assert.False(InputLocked);
    }

    [Fact]
    public void A_slow_download_goes_on_for_as_long_as_something_comes()
    {
        var file = Path.Combine(Files.Path, "bundle");
        Server.Answer("/b", "slow").Hold("/b");
        var (done, bytes) = (false, 0ul);
        Network.DownloadFileRetry(file, Server.Address + "/b", () => done = true, count => bytes = count);
        for (var i = 1ul; i <= 4; i++)
        {
            Server.Release("/b", 1);
            Until(() => bytes == i);
            clock.Pass(20);
        }
        Until(() => done);
        Assert.Equal(("slow", 1), (File.ReadAllText(file), Server.Count("/b")));
    }

    [Fact]
    public void Who_falls_silent_in_the_middle_of_an_answer_keeps_nobody_waiting()
    {
        Server.Answer("//quests", "{}").Hold("//quests").Release("//quests", 1);
        Network.doRequest("quests", "quests");
        Until(() => Server.Count("//quests") == 1);
        Assert.True(InputLocked);
        while (Answers.Count == 0)
        {
            clock.Pass(31);
            Frames(1);
        }
        Assert.Equal("null", Answers[0].name);
        Assert.False(InputLocked);
    }

    [Theory]
    [InlineData("""{"error":999}""")]
    [InlineData("""{"error":500}""")]
    [InlineData("<html>")]
    [InlineData("")]
    public void What_works_in_the_background_locks_nothing_and_closes_no_screen(string text)
    {
        Server.Answer("//poll", text).Hold("//poll").Hold("//clans");
        Network.DoBackgroundRequest("poll", "poll");
        Until(() => Server.Count("//poll") == 1);
        Assert.False(InputLocked);

        // One that fails while a screen loads.
        Screens.Open(PopupType.CLAN);
        Network.DoBackgroundRequest("poll", "poll");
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
        Server.Answer("//poll", """{"error":101}""").Answer("//quests", """{"error":101}""").Answer("//auth/android", """{"sid":"a"}""").Hold("//auth/android");
        Network.DoBackgroundRequest("poll", "poll");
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
        Server.Answer("//clans", """{"error":101}""").Answer("/a/clans", "{}").Answer("//auth/android", """{"sid":"a"}""").Hold("//auth/android");
        Screens.Open(PopupType.CLAN);
        Until(() => Server.Count("//auth/android") == 1);
        Frames(60, 1);
        Assert.NotNull(Screens.GetDataPopup(PopupType.CLAN));
        Server.Release("//auth/android");
        Until(() => Screens.GetPopup(PopupType.CLAN) is { Node.IsShown: true });
    }

    [Fact]
    public void A_server_that_forgets_its_sessions_at_once_does_not_leave_the_player_in_the_dark()
    {
        Server.Answer("//quests", """{"error":101}""").Answer("/a/quests", """{"error":101}""").Answer("/b/quests", "{}");
        Server.Answer("//auth/android", """{"sid":"a"}""").Answer("//auth/android", """{"sid":"b"}""");
        Network.doRequest("quests", "quests");
        Until(() => Screens.GetPopup(PopupType.NO_INTERNET) != null);
        Until(() => Answers.Exists(answer => answer.name == "quests"), 0.1);
        Until(() => Screens.GetPopup(PopupType.NO_INTERNET) == null, 0.1);
    }

    [Fact]
    public void What_the_game_asks_for_again_and_again_does_not_pile_up_while_there_is_no_server()
    {
        using var log = new LogLines();
        Server.Stop();
        for (var i = 0; i < 5; i++)
        {
            Network.DoBackgroundRequest("poll", "poll", new() { ["offset"] = "7" });
            Network.DoBackgroundRequest("poll", "poll", new() { ["offset"] = $"{i % 2}" });
        }
        Until(() => log.Lines.Count(line => line.Contains("did not answer")) == 10);
        Server.Start();
        Until(() => Answers.Count == 3, 0.1);
        Frames(30);
        Assert.Equal(["//poll offset=0", "//poll offset=1", "//poll offset=7"], Server.Requests.Where(asked => asked.Contains("poll")).Order());
    }

    [Fact]
    public void One_look_at_a_time_is_enough_for_a_server_that_is_gone()
    {
        using var log = new LogLines();
        Server.Stop();
        for (var i = 1; i <= 5; i++)
        {
            Network.DoBackgroundRequest("poll", "poll");
            Until(() => log.Lines.Exists(line => line.Contains("did not answer")));
        }
        Server.Start();
        Until(() => Answers.Count == 1, 0.1);
        Assert.Equal(1, Server.Count("/static/static_hash.json"));
    }

    [Fact]
    public void A_screen_waits_for_a_slow_answer_and_forgets_one_that_comes_after_it_has_closed()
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
