using SkiaSharp;

namespace Engine.Art;

/// <summary>How one drawing lies in the pack.</summary>
internal static class DrawingFormat
{
    public static byte[] Write(Drawing drawing)
    {
        var stream = new MemoryStream();
        var writer = new BinaryWriter(stream);
        writer.Write(drawing.Width);
        writer.Write(drawing.Height);
        Write(writer, drawing.Root);
        return stream.ToArray();
    }

    public static Drawing Read(string name, Stream stream)
    {
        var reader = new BinaryReader(stream);
        var width = reader.ReadSingle();
        var height = reader.ReadSingle();
        return new Drawing(name, width, height, ReadPart(reader, name, width, height));
    }

    private static void Write(BinaryWriter writer, Part part)
    {
        writer.Write(part.Name);
        writer.Write(part.Pivot.X);
        writer.Write(part.Pivot.Y);
        writer.Write(part.Data.Count);
        foreach (var (key, value) in part.Data)
        {
            writer.Write(key);
            writer.Write(value);
        }
        writer.Write(part.Pieces.Count);
        foreach (var piece in part.Pieces)
        {
            writer.Write(piece is Part);
            if (piece is Part child)
            {
                Write(writer, child);
                continue;
            }
            using var picture = ((Sprite)piece).Picture.Serialize();
            writer.Write((int)picture.Size);
            writer.Write(picture.AsSpan());
        }
    }

    private static Part ReadPart(BinaryReader reader, string drawing, float width, float height)
    {
        var name = reader.ReadString();
        var pivot = new SKPoint(reader.ReadSingle(), reader.ReadSingle());
        var data = new Dictionary<string, string>();
        for (var count = reader.ReadInt32(); count > 0; count--)
            data.Add(reader.ReadString(), reader.ReadString());
        var pieces = new List<Piece>();
        for (var count = reader.ReadInt32(); count > 0; count--)
            pieces.Add(reader.ReadBoolean()
                ? ReadPart(reader, drawing, width, height)
                : new Sprite(drawing, width, height, ReadPicture(reader)));
        return new Part(name, pivot, data, pieces);
    }

    private static SKPicture ReadPicture(BinaryReader reader)
    {
        var bytes = reader.ReadBytes(reader.ReadInt32());
        return SKPicture.Deserialize(bytes) ?? throw new InvalidDataException("not a picture");
    }
}
