using Engine;

namespace Game.Tests;

/// <summary>The choice of a language.</summary>
public sealed partial class SettingsPopupTests
{
    private static readonly string Locales = Path.Combine(AppContext.BaseDirectory, "content", "locale");

    [Fact]
    public void A_new_language_is_shown_at_once_and_sent_to_the_server()
    {
        Server.Answer("/locale/German.json", File.ReadAllText(Path.Combine(Locales, "German.json")));
        var settings = Open();
        Choose("DE");
        Until(() => settings.Node.Find("Title")!.Get<Label>()!.Text == "Einstellungen");
        Frames(15);
        Pictures.SaveAllShapes("settings/settings German");
        Assert.Equal(("Deutsch", "ID #1A7F"), (Text(settings.language), Text(settings.id)));
        Until(() => Server.Requests.Contains("//main/set_langauge lang=DE"));

        Choose("EN");
        Until(() => settings.Node.Find("Title")!.Get<Label>()!.Text == "Settings");
    }

    [Fact]
    public void A_login_during_the_change_does_not_restore_the_old_language()
    {
        Server.Answer("/locale/German.json", File.ReadAllText(Path.Combine(Locales, "German.json")))
            .Answer("//main/set_langauge", """{"error":101}""")
            .Answer("//auth/android", """{"sid":"new","lang":"EN","prf_id":57}""");
        Open().SelectLanguage("DE");
        Until(() => Answers.Exists(answer => answer.name == "languageChange"));
        Assert.Equal(("DE", "German"), (LocalStorageController.getLanguage(), JsonLocalization.Instance.Language));
    }

    [Theory]
    [InlineData("""{"error":400}""")]
    [InlineData("")]
    public void If_the_server_refuses_a_language_the_old_one_is_restored(string answer)
    {
        var german = File.ReadAllText(Path.Combine(Locales, "German.json"));
        Server.Answer("/locale/German.json", german).Answer("//main/set_langauge", answer);
        var (settings, refused) = (Open(), false);
        EventManager.StartListening("onRequestRefused", _ => refused = true);
        settings.SelectLanguage("DE");
        Assert.Equal("DE", LocalStorageController.getLanguage());
        Until(() => refused);
        Assert.Equal("EN", LocalStorageController.getLanguage());
        Assert.Equal(("English", "English"), (JsonLocalization.Instance.Language, Text(settings.language)));
        Choose("EN", savesPictures: false);
    }

    private void Choose(string code, bool savesPictures = true)
    {
        var list = Open<LanguageSelectPopup>(PopupType.LANGUAGE_SELECT).languagesList;
        if (savesPictures)
            Pictures.SaveAllShapes("settings/languages " + code);
        Assert.Single(list.Children, item => item.Child("CurrentSwitch")!.Active);
        Tap(list.Child(code)!);
    }
}
