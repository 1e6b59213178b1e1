using System.Globalization;

namespace Game;

/// <summary>
/// The texts of the player's language. What it has no text for is read in English, and a key without any shows itself.
/// </summary>
public class JsonLocalization : DontDestroyMono<JsonLocalization>
{
    /// <summary>The texts that came with the program, also for what is shown before anything is downloaded.</summary>
    private static readonly Lazy<Dictionary<string, string>> english = new(ReadOwn);

    private string language = "English";
    private Dictionary<string, string>? localeData;

    /// <summary>Fetches texts now. It goes with its scene, and the download with it.</summary>
    private NetworkController? downloading;

    /// <summary>Another language, or newer texts.</summary>
    public Signal LocalizationChanged { get; } = new();

    /// <summary>The language's name, which is also that of its file. Setting it reads the file anew.</summary>
    public string Language
    {
        get => language;
        set
        {
            language = value;
            if (!Read()) Download(new HashItemData { file = language, isLocale = true });
            Announce();
        }
    }

    /// <summary>Changes to another language and fetches its latest texts. Until they are there, older ones have to do.</summary>
    public void switchLanguage(string newLanguage)
    {
        if (newLanguage == language) return;
        Language = newLanguage;
        Download(new HashItemData { file = newLanguage, isLocale = true });
    }

    public static string Localize(string key) =>
        Find(Instance.localeData, key) ?? Find(english.Value, key) ?? key;

    /// <summary>The text with its places {0}, {1} … filled; places without a value stay blank.</summary>
    public static string Localize(string key, params object[] args)
    {
        var text = Localize(key);
        return Format(text, args) ?? Format(text.Replace("{1}", " "), args) ?? text;
    }

    /// <summary>In capitals, as the player's language writes them: a Turkish "i" keeps its dot.</summary>
    public static string ToUpper(string text) =>
        CultureInfo.GetCultureInfo(Instance.language == "Turkish" ? "tr" : "").TextInfo.ToUpper(text);

    protected override void OnCreate()
    {
        base.OnCreate();
        Language = Config.getLanguageName(LocalStorageController.getLanguage());
    }

    private static string? Find(Dictionary<string, string>? texts, string key) =>
        texts?.GetValueOrDefault(key) is { Length: > 0 } text ? text : null;

    private static string? Format(string text, object[] args)
    {
        try
        {
            return string.Format(text, args);
        }
        catch (FormatException)
        {
            return null;
        }
    }

    /// <summary>Takes the texts from the language's file. Without it those of the last language stay.</summary>
    private bool Read()
    {
        var file = language + ".json";
        var text = LocalStorageController.loadStringFromFile(file);
        if (Json.Read<Dictionary<string, string>>(text) is { } texts)
        {
            localeData = texts;
            return true;
        }
        if (text.Length > 0)
        {
            Log.Error($"{file} can't be read and is fetched anew");
            LocalStorageController.deleteFile(file);
        }
        return false;
    }

    private void Download(HashItemData item)
    {
        if (downloading.IfExists() != null) return;
        downloading = NetworkController.Instance;
        downloading?.DownloadConfigFile(item, onCompleteLoading);
    }

    private void onCompleteLoading(HashItemData item)
    {
        downloading = null;
        if (item.file != language)
        {
            // The player has chosen again meanwhile.
            Download(new HashItemData { file = language, isLocale = true });
        }
        else if (Read())
        {
            Announce();
        }
        else
        {
            item.countRetryLoad++;
            Download(item);
        }
    }

    private void Announce()
    {
        Config.updateTimeElements(Localize);
        foreach (var text in Scenes.Root.FindAllBelow<LocalizedText>()) text.Refresh();
        LocalizationChanged.Invoke();
    }

    private static Dictionary<string, string> ReadOwn() => Json.Read<Dictionary<string, string>>(Content.Read("locale/English.json")) ?? [];
}
