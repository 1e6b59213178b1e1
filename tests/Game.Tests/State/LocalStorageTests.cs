using System.Globalization;
using Engine;

namespace Game.Tests;

public sealed class LocalStorageTests : IDisposable
{
    private readonly GameFiles files = new();
    private readonly CultureInfo culture = CultureInfo.CurrentUICulture;

    public void Dispose()
    {
        CultureInfo.CurrentUICulture = culture;
        files.Dispose();
    }

    [Theory]
    [InlineData("ru-RU", null, "RU")]
    [InlineData("es-MX", null, "SP")]
    [InlineData("ja-JP", null, "EN")]
    [InlineData("ru-RU", "", "EN")]
    [InlineData("ru-RU", "TH", "TH")]
    public void The_language_is_the_stored_one_or_the_device_s(string device, string? stored, string language)
    {
        CultureInfo.CurrentUICulture = new CultureInfo(device);
        if (stored != null)
            LocalStorageController.saveLanguage(stored);

        Assert.Equal(language, LocalStorageController.getLanguage());
    }

    [Theory]
    [InlineData("""{"sid":"secret","battle_data":"{}","ShowTab":"Chests","my_id":"5","indicators":"text","Guide_CurrentId":"12"}""", 0)]
    [InlineData("""{"my_id":"5","indicators":"text","Guide_CurrentId":"12","Guide_BreakSeqId":"4"}""", 12)]
    public void A_start_keeps_the_player_s_settings_and_ends_the_session(string left, int step)
    {
        File.WriteAllText(Path.Combine(files.Path, "settings.json"), left);
        LocalStorageController.open(files.Path);
        Assert.Equal(("", ""), (LocalStorageController.getSessionId(), LocalStorageController.getBattleData()));
        Assert.Equal("", LocalStorageController.session.GetText("ShowTab"));

        LocalStorageController.saveSessionId("secret");
        LocalStorageController.session.Set("ShowTab", "Chests");
        LocalStorageController.StartSession();
        Assert.Equal(("", ""), (LocalStorageController.getSessionId(), LocalStorageController.session.GetText("ShowTab")));
        GameLoop.Frame(0);
        Assert.DoesNotContain("secret", File.ReadAllText(Path.Combine(files.Path, "settings.json")));

        GameLoop.Reset();
        var guide = Scenes.Current.Add(new GuideController());
        var settings = LocalStorageController.settings;
        Assert.Equal((5, "text"), (settings.GetInt("my_id"), settings.GetText("indicators")));
        Assert.Equal(step, settings.GetInt("Guide_CurrentId"));
        guide.Destroy();
    }
}
