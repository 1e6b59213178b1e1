namespace LocalServer;

/// <summary>
/// All that outlives the server: records, each in a file of its own. A request changes them as it likes; what it has
/// asked for is kept at its end, or forgotten when it fails.
/// </summary>
internal sealed class Store(DataFolder folder)
{
    private readonly Dictionary<string, Kept> known = [];
    private readonly HashSet<string> asked = [];

    /// <summary>A record by its name; null when there is none.</summary>
    public T? Find<T>(string name) where T : class
    {
        if (!known.TryGetValue(name, out var kept))
        {
            var file = name + ".json";
            if (folder.ReadRecord<T>(file) is not { } record)
                return folder.Exists(file) ? throw new IOException($"{name} can't be read now.") : null;
            known[name] = kept = new Kept(record, Json.Write(record));
        }
        asked.Add(name);
        return (T)kept.Record;
    }

    public T Add<T>(string name, T record) where T : class
    {
        known[name] = new Kept(record, "");
        asked.Add(name);
        return record;
    }

    /// <summary>Writes what has changed.</summary>
    public void Keep()
    {
        foreach (var name in asked)
        {
            var (record, written) = known[name];
            var text = Json.Write(record);
            if (text == written)
                continue;
            if (!folder.WriteRecord(name + ".json", record))
                throw new IOException($"{name} could not be kept.");
            known[name] = new Kept(record, text);
        }
        asked.Clear();
    }

    public void Forget()
    {
        foreach (var name in asked)
            known.Remove(name);
        asked.Clear();
    }

    private sealed record Kept(object Record, string Written);
}
