namespace Engine.Art;

/// <summary>
/// All drawings in one file: an index of names, then the drawings. A drawing is read when it is first asked for.
/// </summary>
public sealed class DrawingPack
{
    private const int Mark = 0x31545241; // "ART1"

    private readonly byte[] bytes;
    private readonly Dictionary<string, (int Start, int Length)> index;

    /// <summary>Takes the whole file into memory: it is small, and the content can be built anew while the game runs.</summary>
    public DrawingPack(string file)
    {
        bytes = File.ReadAllBytes(file);
        var reader = new BinaryReader(new MemoryStream(bytes));
        if (bytes.Length < 8 || reader.ReadInt32() != Mark)
            throw new InvalidDataException("not a pack of drawings");
        var count = reader.ReadInt32();
        index = new Dictionary<string, (int, int)>();
        for (var i = 0; i < count; i++)
            index.Add(reader.ReadString(), (reader.ReadInt32(), reader.ReadInt32()));
    }

    public bool Contains(string name) => index.ContainsKey(name);

    /// <summary>Null if there is none of that name; throws if it can't be read.</summary>
    public Drawing? Read(string name) =>
        index.TryGetValue(name, out var place)
            ? DrawingFormat.Read(name, new MemoryStream(bytes, place.Start, place.Length))
            : null;

    public static void Write(string file, IEnumerable<Drawing> drawings)
    {
        var entries = drawings.Select(drawing => (drawing.Name, Bytes: DrawingFormat.Write(drawing))).ToList();
        using var stream = File.Create(file);
        using var writer = new BinaryWriter(stream);
        // The index is written twice: places are known once its own length is.
        var start = 0;
        for (var pass = 0; pass < 2; pass++)
        {
            stream.Position = 0;
            writer.Write(Mark);
            writer.Write(entries.Count);
            var place = start;
            foreach (var (name, entry) in entries)
            {
                writer.Write(name);
                writer.Write(place);
                writer.Write(entry.Length);
                place += entry.Length;
            }
            start = (int)stream.Position;
        }
        foreach (var (_, entry) in entries)
            writer.Write(entry);
    }
}
