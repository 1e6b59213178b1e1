using System.Text;

namespace LocalServer;

/// <summary>The configuration, the texts, the privacy policy, and the list of downloadable art, which is empty: the game has all of it.</summary>
internal sealed class Content(string folder)
{
    private const string NoBundles = """
        {"sprites":{"hash":"","file":"","size":0},"backgrounds":{"hash":"","file":"","size":0},"characters":{"hash":"","file":"","size":0}}
        """;

    public string Static { get; } = Path.Combine(folder, "static");

    private string Locale { get; } = Path.Combine(folder, "locale");

    /// <summary>Whether the path is one of the content, and not of a session.</summary>
    public static bool Holds(string path) => path.Split('/') is [_, "static" or "locale" or "asset_bundles", _, ..];

    public byte[]? Find(string path) => path.Split('/') switch
    {
        ["", "static", "static_hash.json"] => Encoding.UTF8.GetBytes(StaticHash.Of(Static, Locale)),
        ["", "static", var name] => Read(Static, name),
        // A language without texts gets those of the first one, as the game would ask for its file for ever.
        ["", "locale", var name] => Read(Locale, name) ?? Read(Locale, Config.getLanguageName("EN") + ".json"),
        ["", "asset_bundles", .., "data.json"] => Encoding.UTF8.GetBytes(NoBundles),
        _ => null,
    };

    /// <summary>The name only chooses among the files there are: no path is made of it.</summary>
    private static byte[]? Read(string folder, string name) =>
        Directory.GetFiles(folder).FirstOrDefault(file => Path.GetExtension(file) is ".json" or ".html" && Path.GetFileName(file) == name) is { } found
            ? File.ReadAllBytes(found)
            : null;
}
