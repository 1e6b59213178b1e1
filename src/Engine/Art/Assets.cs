namespace Engine.Art;

/// <summary>
/// Finds drawings by path. What is missing or can't be read is null, with one line in the log for each name.
/// </summary>
public static class Assets
{
    private static readonly Dictionary<string, Drawing?> Found = [];

    /// <summary>The first one that has a drawing counts.</summary>
    private static readonly List<(string File, DrawingPack Pack)> Packs = [];

    private static bool opened;

    /// <summary>Takes the drawings from this pack alone from now on. Without it, those beside the program are taken.</summary>
    public static void Open(string file)
    {
        opened = true;
        Packs.Clear();
        Add(file);
    }

    /// <summary>Puts the drawings of a pack before those that are there already. The same file again is read anew.</summary>
    public static void Add(string file)
    {
        OpenOwn();
        Found.Clear();
        Packs.RemoveAll(pack => pack.File == file);
        try
        {
            Packs.Insert(0, (file, new DrawingPack(file)));
        }
        catch (Exception error)
        {
            Log.Error($"{file}: no drawings, {error.Message}");
        }
    }

    /// <summary>The form in which assets are stored: "Assets/sprites/icons/coin.png" is "sprites/icons/coin". Case matters.</summary>
    public static string Normalise(string path) => path
        .Replace("Assets/", "")
        .Replace(".mp3", "")
        .Replace(".prefab", "")
        .Replace(".png", "")
        .Replace(".ogg", "");

    /// <summary>Asks without a line in the log.</summary>
    public static bool Has(string path) => Find(Normalise(path)) != null;

    public static Sprite? Sprite(string path) => Drawing(path)?.Whole;

    /// <summary>The same picture as it is drawn for large places; most have only one.</summary>
    public static Sprite Large(Sprite sprite) =>
        Has(sprite.Name + Art.Drawing.Large) ? Sprite(sprite.Name + Art.Drawing.Large) ?? sprite : sprite;

    public static Drawing? Drawing(string path)
    {
        var name = Normalise(path);
        if (!Found.TryGetValue(name, out var drawing))
            Found.Add(name, drawing = Read(name));
        return drawing;
    }

    private static DrawingPack? Find(string name)
    {
        OpenOwn();
        foreach (var (_, pack) in Packs)
            if (pack.Contains(name)) return pack;
        return null;
    }

    private static void OpenOwn()
    {
        if (!opened) Open(Path.Combine(Content.Folder, "drawings.pack"));
    }

    private static Drawing? Read(string name)
    {
        try
        {
            var drawing = Find(name)?.Read(name);
            if (drawing == null)
                Log.Warn($"no drawing \"{name}\"");
            return drawing;
        }
        catch (Exception error)
        {
            Log.Error($"drawing \"{name}\" can't be read: {error.Message}");
            return null;
        }
    }
}
