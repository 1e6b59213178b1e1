using System.Globalization;

namespace LocalServer;

/// <summary>
/// What players of the computer say, in "content/chatter". The chat keeps the name of a line and what goes into it, and
/// each member reads it in his own language.
/// </summary>
internal static class Chatter
{
    private static readonly Dictionary<string, Dictionary<string, string[]>> languages = [];

    /// <summary>The lines of each kind in English, which has them all.</summary>
    public static Dictionary<string, string[]> All => Of("EN");

    /// <summary>The names of all lines of a kind.</summary>
    public static IEnumerable<string> Lines(string kind) => All.GetValueOrDefault(kind, []).Select((_, place) => $"{kind}.{place}");

    /// <param name="language">A code such as "DE". Where a language lacks a line, it is English.</param>
    /// <param name="line">The kind of the line and its place, as in "Hungry.Greet.2", then what goes into it.</param>
    public static string Text(string language, params string[] line)
    {
        var dot = line[0].LastIndexOf('.');
        var (kind, place) = (line[0][..dot], int.Parse(line[0][(dot + 1)..], CultureInfo.InvariantCulture));
        var text = Of(language).GetValueOrDefault(kind, []).ElementAtOrDefault(place) ?? All.GetValueOrDefault(kind, []).ElementAtOrDefault(place) ?? "…";
        return string.Format(CultureInfo.InvariantCulture, text, line[1..]);
    }

    /// <summary>The description of a clan. What one of the computer's says of itself is there in each language, until its chief changes it.</summary>
    public static string Describe(Clan clan, string language) =>
        All["Clan"].ElementAtOrDefault(clan.Id - 1) == clan.Description ? Text(language, $"Clan.{clan.Id - 1}") : clan.Description;

    public static Dictionary<string, string[]> Of(string language)
    {
        var name = Config.getLanguageName(language);
        lock (languages)
            return languages.TryGetValue(name, out var known) ? known : languages[name] = Json.Read<Dictionary<string, string[]>>(File(name)) ?? [];
    }

    /// <summary>A file of the folder, as text; "" when there is none.</summary>
    public static string File(string name)
    {
        using var file = typeof(Chatter).Assembly.GetManifestResourceStream(name + ".json");
        using var text = file == null ? null : new StreamReader(file);
        return text?.ReadToEnd() ?? "";
    }
}
