namespace Engine.Animation;

/// <summary>The clips of one file in the content folder, for a model or for interface elements.</summary>
internal sealed class ClipSet
{
    private static readonly Dictionary<string, ClipSet?> Cache = [];
    private static readonly HashSet<(string, string)> Warned = [];
    private static Func<string, string?> read = static name => Content.Read(name + ".clips");

    private readonly Dictionary<string, float> weights = [];

    internal ClipSet(string name) => Name = name;

    public string Name { get; }

    /// <summary>Paths of the nodes that the clips animate. Tracks refer to them by index.</summary>
    public List<string> Parts { get; } = [];

    public List<Clip> Clips { get; } = [];

    /// <summary>True to run on real time, also while the game is paused.</summary>
    public bool RealTime { get; set; }

    /// <summary>The clips of a file such as "models/gorvin"; null if it doesn't exist.</summary>
    public static ClipSet? Find(string name)
    {
        if (Cache.TryGetValue(name, out var set))
            return set;
        Cache[name] = null;
        return Cache[name] = read(name) is { } text ? ClipReader.Read(name, text) : null;
    }

    internal static void Use(Func<string, string?> reader)
    {
        Cache.Clear();
        read = reader;
    }

    public Clip? Clip(string name) => Clips.Find(clip => clip.Name == name);

    /// <summary>A layer's initial weight, from 0 to 1.</summary>
    public float Weight(string layer) => weights.GetValueOrDefault(layer, 1);

    internal void SetWeight(string layer, float weight) => weights[layer] = weight;

    internal int IndexOfPart(string path)
    {
        var index = Parts.IndexOf(path);
        if (index >= 0)
            return index;
        Parts.Add(path);
        return Parts.Count - 1;
    }

    /// <summary>Adds a clip and removes an older one of the same name.</summary>
    internal void Add(Clip clip)
    {
        Clips.RemoveAll(old => old.Name == clip.Name);
        Clips.Add(clip);
    }

    /// <summary>Adds all clips of another file.</summary>
    internal void Add(ClipSet other)
    {
        foreach (var clip in other.Clips)
            Add(clip with { Shared = true, Tracks = Array.ConvertAll(clip.Tracks, Take) });
        foreach (var (layer, weight) in other.weights)
            weights[layer] = weight;
        RealTime |= other.RealTime;

        Clip.Track Take(Clip.Track track) => track with { Part = IndexOfPart(other.Parts[track.Part]) };
    }

    /// <summary>Logs a problem with a part, clip or trigger once, however many animators play the clips.</summary>
    internal void WarnOnce(string message, string name)
    {
        if (Warned.Add((Name, name)))
            Log.Warn($"{Name}.clips: {message}");
    }
}
