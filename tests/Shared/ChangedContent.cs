using System.Text.Json.Nodes;

/// <summary>Writes the game's own configuration and texts, with changes, into a folder for a server.</summary>
internal static class ChangedContent
{
    /// <param name="changes">The file, the key in it, and its new value as JSON.</param>
    public static void Write(DirectoryInfo home, params (string File, string Key, string Value)[] changes)
    {
        var content = Path.Combine(AppContext.BaseDirectory, "content");
        foreach (var folder in new[] { "static", "locale" })
        {
            var copy = home.CreateSubdirectory(folder).FullName;
            foreach (var file in Directory.GetFiles(Path.Combine(content, folder)))
                File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        }
        foreach (var (name, key, value) in changes)
        {
            var file = Path.Combine(home.FullName, "static", name);
            var settings = JsonNode.Parse(File.ReadAllText(file))!;
            settings[key] = JsonNode.Parse(value);
            File.WriteAllText(file, settings.ToJsonString());
        }
    }
}
