using Engine;
using Engine.Records;

namespace Game.Core;

/// <summary>The texts of the player's language. A key without a text shows itself.</summary>
public class JsonLocalization : DontDestroyMono<JsonLocalization>
{
    private string language = "English";
    private Dictionary<string, string>? localeData;

    /// <summary>Another language, or newer texts.</summary>
    public Signal LocalizationChanged { get; } = new();

    /// <summary>The language's name, which is also that of its file. Setting it reads the file anew.</summary>
    public string Language
    {
        get => language;
        set
        {
            language = value;
            Read();
            foreach (var text in Scenes.Root.AllBelow<LocalizedText>()) text.Refresh();
            LocalizationChanged.Invoke();
        }
    }

    public static string Localize(string key) =>
        Instance.localeData?.GetValueOrDefault(key) is { Length: > 0 } text ? text : key;

    /// <summary>The text with its places {0}, {1} … filled; places without a value stay blank.</summary>
    public static string Localize(string key, params object[] args)
    {
        var text = Localize(key);
        return Format(text, args) ?? Format(text.Replace("{1}", " "), args) ?? text;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Language = Config.getLanguageName(LocalStorageController.getLanguage());
    }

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

    private void Read()
    {
        var file = language + ".json";
        var text = LocalStorageController.loadStringFromFile(file);
        if (Json.Read<Dictionary<string, string>>(text) is { } texts)
        {
            localeData = texts;
            return;
        }
        if (text.Length > 0)
        {
            Log.Error($"{file} can't be read and is fetched anew");
            LocalStorageController.deleteFile(file);
        }
        localeData = ReadOwn(file) ?? localeData;
    }

    /// <summary>The texts that came with the program: the first start has words to show before anything is downloaded.</summary>
    private static Dictionary<string, string>? ReadOwn(string file)
    {
        var path = Path.Combine(AppContext.BaseDirectory, "content", "locale", file);
        return File.Exists(path) ? Json.Read<Dictionary<string, string>>(File.ReadAllText(path)) : null;
    }
}
