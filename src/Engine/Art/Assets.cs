namespace Engine.Art;

/// <summary>Finds drawings by path. A missing or unreadable one is null, with one line in the log.</summary>
public static class Assets
{
    private static readonly Dictionary<string, Drawing?> Cache = [];

    /// <summary>Searched in this order.</summary>
    private static readonly List<(string File, DrawingPack Pack)> Packs = [];

    private static bool isOpen;

    /// <summary>
    /// Takes drawings from this pack only. If this is never called, "drawings.pack" in the content folder is used.
    /// </summary>
    public static void Open(string file)
    {
        isOpen = true;
        Packs.Clear();
        Add(file);
    }

    /// <summary>
    /// Adds a pack, whose drawings replace those of the same names. If the file was added before, it is read again.
    /// </summary>
    public static void Add(string file)
    {
        OpenDefault();
        Cache.Clear();
        Packs.RemoveAll(pack => pack.File == file);
        try
        {
            Packs.Insert(0, (file, new DrawingPack(file)));
        }
        catch (Exception error)
        {
            Log.Error($"{file} can't be read, so its drawings are missing: {error.Message}");
        }
    }

    /// <summary>
    /// The name that packs use: "Assets/sprites/icons/coin.png" is "sprites/icons/coin". Upper and lower case differ.
    /// </summary>
    public static string Normalise(string path) => path
        .Replace("Assets/", "")
        .Replace(".mp3", "")
        .Replace(".prefab", "")
        .Replace(".png", "")
        .Replace(".ogg", "");

    /// <summary>Logs nothing if the drawing is missing.</summary>
    public static bool Has(string path) => Find(Normalise(path)) != null;

    public static Sprite? Sprite(string path) => Drawing(path)?.Whole;

    /// <summary>The finer version for large sizes, or the sprite itself if there is none.</summary>
    public static Sprite Large(Sprite sprite)
    {
        var name = sprite.Name + Art.Drawing.LargeEnding;
        return Has(name) ? Sprite(name) ?? sprite : sprite;
    }

    public static Drawing? Drawing(string path)
    {
        var name = Normalise(path);
        if (!Cache.TryGetValue(name, out var drawing))
            Cache.Add(name, drawing = Read(name));
        return drawing;
    }

    private static DrawingPack? Find(string name)
    {
        OpenDefault();
        foreach (var (_, pack) in Packs)
            if (pack.Contains(name))
                return pack;
        return null;
    }

    private static void OpenDefault()
    {
        if (!isOpen)
            Open(Path.Combine(Content.Folder, "drawings.pack"));
    }

    private static Drawing? Read(string name)
    {
        try
        {
            var drawing = Find(name)?.Read(name);
            if (drawing == null)
                Log.Warn($"there is no drawing \"{name}\"");
            return drawing;
        }
        catch (Exception error)
        {
            Log.Error($"drawing \"{name}\" can't be read: {error.Message}");
            return null;
        }
    }
}
