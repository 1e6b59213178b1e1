/*
 * Stores drawings as a file mark, an index of name, position and length, and then the drawings'
 * bytes. Each drawing is compressed by itself, so it can be unpacked without the others. The
 * public Write guards the target file, the private one lays out index and entries, and ToBytes
 * turns a drawing's tree of parts into bytes.
 */
using System.IO.Compression;
using Engine.Art;

namespace Pack;

/// <summary>Writes the file that <see cref="DrawingPack"/> reads.</summary>
public static class PackWriter
{
    public static void Write(string file, IEnumerable<Drawing> drawings)
    {
        // Written to a temporary file first. If the build is interrupted, an incomplete pack would look up to date.
        var unfinished = file + ".tmp";
        using (var writer = new BinaryWriter(File.Create(unfinished)))
            Write(writer, drawings);
        // The writer must be closed by now, so that the moved file is complete.
        File.Move(unfinished, file, overwrite: true);
    }

    private static void Write(BinaryWriter writer, IEnumerable<Drawing> drawings)
    {
        // Compressed up front, as the index needs the lengths.
        var entries = drawings.Select(drawing => (drawing.Name, Bytes: ToBytes(drawing))).ToList();

        // The index is written twice, as the positions in it depend on its own length.
        var start = 0;
        for (var pass = 0; pass < 2; pass++)
        {
            writer.Seek(0, SeekOrigin.Begin);
            writer.Write(DrawingPack.FileMark);
            writer.Write(entries.Count);
            var position = start;
            foreach (var (name, entry) in entries)
            {
                writer.Write(name);
                writer.Write(position);
                writer.Write(entry.Length);
                position += entry.Length;
            }
            // The first pass only finds where the index ends. Numbers have a fixed width, so the
            // second pass has the same length and overwrites it exactly. With entries of 100 and
            // 50 bytes, the positions become start and start + 100.
            start = (int)writer.BaseStream.Position;
        }
        foreach (var (_, entry) in entries)
            writer.Write(entry);
    }

    private static byte[] ToBytes(Drawing drawing)
    {
        var stream = new MemoryStream();
        using var writer = new BinaryWriter(new DeflateStream(stream, CompressionLevel.SmallestSize));
        writer.Write(drawing.Width);
        writer.Write(drawing.Height);
        Write(writer, drawing.Root);
        // Closing writes out the last compressed bytes. ToArray still works on the closed stream.
        writer.Close();
        return stream.ToArray();
    }

    /// <summary>
    /// Writes the tree depth first. Counts precede lists and a flag tells parts from sprites, so a
    /// reader must follow exactly this order.
    /// </summary>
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
}
