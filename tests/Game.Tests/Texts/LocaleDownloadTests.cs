using Engine;

namespace Game.Tests;

public class LocaleDownloadTests : ServerTest
{
    public LocaleDownloadTests()
    {
        foreach (var language in new[] { "German", "French" })
        {
            Files.Write(language, """{"Test":"old"}""");
            Server.Answer($"/locale/{language}.json", $$"""{"Test":"new {{language}}"}""");
        }
    }

    [Fact]
    public void A_login_with_another_language_downloads_its_latest_texts()
    {
        _ = new Node("controller", Root).Add<MainController>();
        Frames(2);
        LocalStorageController.saveLanguage("DE");
        EventManager.TriggerEvent("onDataReceived", new NetworkDataParam { name = "session" });
        // The saved texts are used until the latest ones have arrived, which may already be the case.
        Assert.Contains(JsonLocalization.Localize("Test"), new[] { "old", "new German" });
        Until(() => JsonLocalization.Localize("Test") == "new German");
    }

    [Fact]
    public void Switching_again_during_a_download_loads_the_last_chosen_language()
    {
        JsonLocalization.Instance.switchLanguage("German");
        JsonLocalization.Instance.switchLanguage("French");
        Until(() => JsonLocalization.Localize("Test") == "new French");
    }
}
