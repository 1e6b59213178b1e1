using System.Text;

namespace LocalServer;

/// <summary>
/// The files that the game downloads: configuration, texts and privacy policy. The list of downloadable art is empty, as the game
/// comes with all of it.
/// </summary>
internal sealed class Content(string folder)
{
    private const string EmptyBundle = """{"hash":"","file":"","size":0}""";

    private const string EmptyBundleList =
        $$"""{"sprites":{{EmptyBundle}},"backgrounds":{{EmptyBundle}},"characters":{{EmptyBundle}}}""";

    public string StaticFolder { get; } = Path.Combine(folder, "static");

    private string LocaleFolder { get; } = Path.Combine(folder, "locale");

    private static string EnglishFile => Config.getLanguageName("EN") + ".json";

    /// <summary>False for paths of requests, which begin with a session.</summary>
    public static bool IsContentPath(string path) => path.Split('/') is [_, "static" or "locale" or "asset_bundles", _, ..];

    public byte[]? Find(string path) => path.Split('/') switch
    {
        ["", "static", "static_hash.json"] => Encoding.UTF8.GetBytes(StaticHash.Of(StaticFolder, LocaleFolder)),
        ["", "static", var name] => ReadFile(StaticFolder, name),
        // A language without texts gets the English ones: after an error the game would ask for the file again and again.
        ["", "locale", var name] => ReadFile(LocaleFolder, name) ?? ReadFile(LocaleFolder, EnglishFile),
        ["", "asset_bundles", .., "data.json"] => Encoding.UTF8.GetBytes(EmptyBundleList),
        _ => null,
    };

    /// <summary>
    /// Compares the name with those of the existing files. No path is made from it, so a request can't leave the folder.
    /// </summary>
    private static byte[]? ReadFile(string folder, string name)
    {
        if (Path.GetExtension(name) is not (".json" or ".html"))
            return null;
        var file = Array.Find(Directory.GetFiles(folder), file => Path.GetFileName(file) == name);
        return file == null ? null : File.ReadAllBytes(file);
    }
}
