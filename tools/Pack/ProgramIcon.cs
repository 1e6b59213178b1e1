using System.Buffers.Binary;
using System.Text;
using Engine.Art;

namespace Pack;

/// <summary>Writes the program's icon in the formats of Windows and macOS.</summary>
internal static class ProgramIcon
{
    public static void WriteIco(string file, Sprite picture)
    {
        int[] sides = [16, 24, 32, 48, 64, 256];
        var images = Array.ConvertAll(sides, picture.ToPng);
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write([0, 0, 1, 0, (byte)sides.Length, 0]);
        var offset = 6 + 16 * sides.Length;
        for (var i = 0; i < sides.Length; i++)
        {
            // The format stores a side of 256 as 0.
            writer.Write([(byte)sides[i], (byte)sides[i], 0, 0, 1, 0, 32, 0]);
            writer.Write(images[i].Length);
            writer.Write(offset);
            offset += images[i].Length;
        }
        foreach (var image in images)
            writer.Write(image);
    }

    public static void WriteIcns(string file, Sprite picture)
    {
        (string Kind, int Side)[] formats = [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512)];
        var images = Array.ConvertAll(formats, format => (format.Kind, Png: picture.ToPng(format.Side)));
        using var writer = new BinaryWriter(File.Create(file));
        WriteHeader("icns", images.Sum(static image => image.Png.Length + 8));
        foreach (var (kind, image) in images)
        {
            WriteHeader(kind, image.Length);
            writer.Write(image);
        }

        void WriteHeader(string kind, int length)
        {
            writer.Write(Encoding.ASCII.GetBytes(kind));
            writer.Write(BinaryPrimitives.ReverseEndianness(length + 8));
        }
    }
}
