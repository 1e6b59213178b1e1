using System.Globalization;

namespace LocalServer;

/// <summary>
/// What players of the computer say, in "content/chatter". The chat keeps the name of a line and what goes into it, and
/// each member reads it in his own language.
/// </summary>
internal static class Chatter
{
    private static readonly Lazy<Dictionary<string, string>> English = new(() => Read("English"));

    private static readonly Dictionary<string, Dictionary<string, string>> languages = [];

    /// <param name="language">A code such as "DE".</param>
    public static string Text(string language, params string[] line)
    {
        var text = Of(language).GetValueOrDefault(line[0]) ?? English.Value.GetValueOrDefault(line[0], "");
        return string.Format(CultureInfo.InvariantCulture, text, line[1..]);
    }

    /// <summary>The description of a clan. What one of the computer's says of itself is there in each language, until its chief changes it.</summary>
    public static string Describe(Clan clan, string language) =>
        English.Value.GetValueOrDefault($"Clan.{clan.Id}") == clan.Description ? Text(language, $"Clan.{clan.Id}") : clan.Description;

    public static Dictionary<string, string> Of(string language)
    {
        var name = Config.getLanguageName(language);
        lock (languages)
            return languages.TryGetValue(name, out var known) ? known : languages[name] = Read(name);
    }

    /// <summary>A file of the folder, as text; "" when there is none.</summary>
    public static string File(string name)
    {
        using var file = typeof(Chatter).Assembly.GetManifestResourceStream(name + ".json");
        using var text = file == null ? null : new StreamReader(file);
        return text?.ReadToEnd() ?? "";
    }

    private static Dictionary<string, string> Read(string name) => Json.Read<Dictionary<string, string>>(File(name)) ?? [];
}
