namespace Game;

/// <summary>What the game keeps on the device: settings by key, and files in the data folder.</summary>
public static class LocalStorageController
{
    private static DataFolder? opened;
    private static SettingsStore? store;

    public static DataFolder folder => opened ?? throw new InvalidOperationException("No data folder was opened.");

    /// <summary>What lasts. Other versions of the game read these keys too, so they keep their names.</summary>
    public static SettingsStore settings => store ?? throw new InvalidOperationException("No data folder was opened.");

    /// <summary>What ends with the run and is never written: who is logged in, and what one screen leaves for another.</summary>
    public static SettingsStore session { get; } = new();

    /// <summary>Comes before everything else that is read or written here.</summary>
    public static void open(string path)
    {
        opened = new DataFolder(path);
        store = new SettingsStore(opened);
        session.DeleteAll();
        // Older versions left them behind.
        store.Delete("sid");
        store.Delete("battle_data");
    }

    /// <summary>Each start, also one without a new process, knows nothing of what the last run left between its screens.</summary>
    public static void startSession()
    {
        session.DeleteAll();
        saveLanguage(getLanguage());
        settings.Flush();
    }

    /// <summary>Everything from the beginning, for whoever has given up his account.</summary>
    public static void deleteSettings()
    {
        session.DeleteAll();
        settings.DeleteAll();
    }

    public static string getLanguage() => settings.GetText("lang", Misc.getSystemLanguage()) is { Length: > 0 } code ? code : "EN";

    public static void saveLanguage(string code) => settings.Set("lang", code);

    public static string getSessionId() => session.GetText("sid");

    public static void saveSessionId(string sid) => session.Set("sid", sid);

    public static string getBattleData() => session.GetText("battle_data");

    public static void setBattleData(string text) => session.Set("battle_data", text);

    public static bool fileExists(string name) => folder.Exists(name);

    public static string loadStringFromFile(string name) => folder.Read(name);

    /// <summary>False if it can't be kept, on a full disk for example.</summary>
    public static bool saveStringToFile(string name, string text) => folder.Write(name, text);

    public static void deleteFile(string name) => folder.Delete(name);
}
