using System.Globalization;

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
    [InlineData(0, 0)]
    [InlineData(4, 12)]
    public void A_start_keeps_the_player_s_settings_and_ends_the_session(int breakSequence, int step)
    {
        var settings = LocalStorageController.settings;
        LocalStorageController.saveSessionId("secret");
        foreach (var key in new[] { "battle_data", "gameType", "ShowTab", "OffersStack", "indicators", "MineBattle" })
            settings.Set(key, "text");
        foreach (var key in new[] { "ReloadMain", "new_my_id", "Guide_CurrentSeqId", "Guide_NextSeqId", "my_id", "ClanLastCmsId" })
            settings.Set(key, 5);
        settings.Set("Guide_CurrentId", 12);
        settings.Set("Guide_BreakSeqId", breakSequence);

        LocalStorageController.wipeSettings();
        LocalStorageController.open(files.Path);

        settings = LocalStorageController.settings;
        foreach (var key in new[] { "sid", "battle_data", "gameType", "ShowTab", "OffersStack", "ReloadMain", "new_my_id", "Guide_CurrentSeqId", "Guide_NextSeqId" })
            Assert.False(settings.Has(key), key);
        Assert.Equal(("text", "text", 5, 5), (settings.GetText("indicators"), settings.GetText("MineBattle"), settings.GetInt("my_id"), settings.GetInt("ClanLastCmsId")));
        Assert.Equal((breakSequence, step), (settings.GetInt("Guide_BreakSeqId"), settings.GetInt("Guide_CurrentId")));
    }

    private class Note
    {
        public string text = "";
    }

    [Fact]
    public void Objects_are_kept_in_files_of_their_own()
    {
        Assert.Null(LocalStorageController.loadObjectFromFile<Note>("note"));
        LocalStorageController.saveObjectToFile(new Note { text = "hello" }, "note");

        Assert.True(LocalStorageController.fileExists("note.bin"));
        Assert.Equal("hello", LocalStorageController.loadObjectFromFile<Note>("note")!.text);
    }
}
