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
        try
        {
            return string.Format(text, args);
        }
        catch (FormatException)
        {
            try
            {
                return string.Format(text.Replace("{1}", " "), args);
            }
            catch (FormatException)
            {
                return text;
            }
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Language = Config.getLanguageName(LocalStorageController.getLanguage());
    }

    private void Read()
    {
        var file = language + ".json";
        if (LocalStorageController.loadStringFromFile(file) is not { Length: > 0 } text) return;
        localeData = Json.Read<Dictionary<string, string>>(text);
        if (localeData != null) return;
        Log.Error($"{file} can't be read and is fetched anew");
        LocalStorageController.deleteFile(file);
    }
}
