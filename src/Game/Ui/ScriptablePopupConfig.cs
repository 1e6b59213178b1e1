using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using Engine;

namespace Game.Ui;

/// <summary>The table of all screens, <c>content/screens.xml</c>.</summary>
public class ScriptablePopupConfig
{
    private readonly Dictionary<PopupType, ConfigPopup> rows = [];

    /// <summary>Seconds that the loading overlay stays at least, so that it doesn't flicker.</summary>
    public float minTimeLoadingScreen = 0.2f;

    /// <summary>The layout of the backdrop behind dialogs.</summary>
    public string darkeningPrefab = "";

    public static ScriptablePopupConfig Load()
    {
        var file = Path.Combine(AppContext.BaseDirectory, "content", "screens.xml");
        try
        {
            return Parse(File.ReadAllText(file));
        }
        catch (Exception error) when (error is IOException or XmlException)
        {
            Log.Error($"{file}: {error.Message}");
            return new ScriptablePopupConfig();
        }
    }

    public static ScriptablePopupConfig Parse(string xml)
    {
        var config = new ScriptablePopupConfig();
        var root = XDocument.Parse(xml, LoadOptions.SetLineInfo).Root!;
        if (root.Attribute("minTimeLoading") is { } time) config.minTimeLoadingScreen = float.Parse(time.Value, CultureInfo.InvariantCulture);
        config.darkeningPrefab = root.Attribute("darkening")?.Value ?? "";
        foreach (var row in root.Elements()) config.Add(row);
        return config;
    }

    public ConfigPopup? GetConfig(PopupType kind) => rows.GetValueOrDefault(kind);

    private void Add(XElement row)
    {
        var config = new ConfigPopup
        {
            popupType = Read<PopupType>(row, "kind"),
            popupGroupType = Read<PopupGroupType>(row, "group"),
            popupRecallType = Read(row, "recall", PopupRecallType.HIDE),
            pathResource = row.Attribute("layout")?.Value ?? "",
            isFullScreen = row.Name == "Screen",
            isStacked = row.Attribute("stacked")?.Value == "true",
            isLoadingScreen = row.Attribute("loading")?.Value == "true",
        };
        if (!rows.TryAdd(config.popupType, config)) Report(row, $"{config.popupType} has a row already");
    }

    private static T Read<T>(XElement row, string name, T missing = default) where T : struct, Enum
    {
        if (row.Attribute(name)?.Value is not { } text) return missing;
        if (Enum.TryParse<T>(text, out var value)) return value;
        Report(row, $"'{text}' is no {typeof(T).Name}");
        return missing;
    }

    private static void Report(XElement row, string problem) =>
        Log.Error($"screens.xml({((IXmlLineInfo)row).LineNumber}): {problem}");
}
