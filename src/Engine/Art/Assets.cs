namespace Engine.Art;

/// <summary>
/// Finds drawings by path. What is missing or can't be read is null, with one line in the log for each name.
/// </summary>
public static class Assets
{
    private static readonly Dictionary<string, Drawing?> Found = [];
    private static DrawingPack? pack;
    private static bool opened;

    /// <summary>Takes the drawings from this pack from now on. Without it, those beside the program are taken.</summary>
    public static void Open(string file)
    {
        opened = true;
        Found.Clear();
        pack = null;
        try
        {
            pack = new DrawingPack(file);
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
    public static bool Has(string path) => Pack?.Contains(Normalise(path)) == true;

    public static Sprite? Sprite(string path) => Drawing(path)?.Whole;

    public static Drawing? Drawing(string path)
    {
        var name = Normalise(path);
        if (!Found.TryGetValue(name, out var drawing))
            Found.Add(name, drawing = Read(name));
        return drawing;
    }

    private static DrawingPack? Pack
    {
        get
        {
            if (pack == null && !opened)
                Open(Path.Combine(AppContext.BaseDirectory, "content", "drawings.pack"));
            return pack;
        }
    }

    private static Drawing? Read(string name)
    {
        try
        {
            var drawing = Pack?.Read(name);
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
