namespace Game;

/// <summary>What the game keeps on the device: settings by key, and files in the data folder.</summary>
public static class LocalStorageController
{
    // What outlives a start. All other settings, the session's id among them, end with it.
    private static readonly string[] lastingTexts =
    [
        "lang", "indicators", "Guide_Done", "Guide_SequenceDone", "Battle_result", "MineBattle", "OffersShown",
        "currentOffers", "msg_data",
    ];

    private static readonly string[] lastingNumbers =
    [
        "my_id", "PrivacyPolicyState", "GoogleSignedIn", "GcSignedIn", "Guide_Changed", "Guide_ScenarioIdx", "rate",
        "FastBattle", "EwentWheelInfo", "PremiumFinished", "ClanLastCmsId", "ClanEventShown", "invOrder", "OffersDay",
        "SfxOff", "MusicOff",
    ];

    private static DataFolder? opened;
    private static SettingsStore? store;

    public static DataFolder folder => opened ?? throw new InvalidOperationException("No data folder was opened.");

    public static SettingsStore settings => store ?? throw new InvalidOperationException("No data folder was opened.");

    /// <summary>Comes before everything else that is read or written here.</summary>
    public static void open(string path)
    {
        opened = new DataFolder(path);
        store = new SettingsStore(opened);
    }

    /// <summary>Drops the settings that end with a run.</summary>
    public static void wipeSettings()
    {
        var texts = lastingTexts.Select(key => settings.GetText(key)).ToArray();
        var numbers = lastingNumbers.Select(key => settings.GetInt(key)).ToArray();
        var (step, breakSequence) = (settings.GetInt("Guide_CurrentId"), settings.GetInt("Guide_BreakSeqId"));
        var language = getLanguage();

        settings.DeleteAll();
        foreach (var (key, value) in lastingTexts.Zip(texts))
            settings.Set(key, value);
        foreach (var (key, value) in lastingNumbers.Zip(numbers))
            settings.Set(key, value);
        settings.Set("lang", language);
        if (breakSequence > 0)
        {
            settings.Set("Guide_CurrentId", step);
            settings.Set("Guide_BreakSeqId", breakSequence);
        }
        settings.Flush();
    }

    public static string getLanguage() => settings.GetText("lang", Misc.getSystemLanguage()) is { Length: > 0 } code ? code : "EN";

    public static void saveLanguage(string code) => settings.Set("lang", code);

    public static string getSessionId() => settings.GetText("sid");

    public static void saveSessionId(string sid) => settings.Set("sid", sid);

    public static string getBattleData() => settings.GetText("battle_data");

    public static void setBattleData(string text) => settings.Set("battle_data", text);

    public static string getActionSender() => settings.GetText("action_sender");

    public static void setActionSender(string text) => settings.Set("action_sender", text);

    public static bool fileExists(string name) => folder.Exists(name);

    public static string loadStringFromFile(string name) => folder.Read(name);

    /// <summary>False if it can't be kept, on a full disk for example.</summary>
    public static bool saveStringToFile(string name, string text) => folder.Write(name, text);

    public static void deleteFile(string name) => folder.Delete(name);

    public static void renameFile(string name, string newName) => folder.Move(name, newName);

    public static void saveObjectToFile(object data, string name) => folder.WriteRecord(name + ".bin", data);

    public static T? loadObjectFromFile<T>(string name) where T : class => folder.ReadRecord<T>(name + ".bin");
}
