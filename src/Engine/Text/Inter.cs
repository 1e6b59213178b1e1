using System.Buffers.Binary;
using System.Reflection;
using SkiaSharp;

namespace Engine.Text;

/// <summary>
/// The game's typeface. Its files are part of a resource in the package's assembly, and are read from there without a copy.
/// </summary>
internal static class Inter
{
    public const int ExtraBold = 800;

    private static readonly Dictionary<int, FontFace> Faces = [];

    /// <summary>The face for a weight from 400 to 800. The package ends at 700, so for 800 the letters are thickened.</summary>
    public static FontFace Weight(int weight)
    {
        weight = Math.Clamp(weight / 100 * 100, 400, ExtraBold);
        if (!Faces.TryGetValue(weight, out var face))
            Faces[weight] = face = new FontFace(Load(weight), embolden: weight == ExtraBold);
        return face;
    }

    private static unsafe SKTypeface Load(int weight)
    {
        var name = weight switch
        {
            400 => "Inter-Regular.ttf"u8,
            500 => "Inter-Medium.ttf"u8,
            600 => "Inter-SemiBold.ttf"u8,
            _ => "Inter-Bold.ttf"u8,
        };
        var package = Assembly.LoadFrom(Path.Combine(Content.Folder, "Avalonia.Fonts.Inter.dll"));
        var resource = package.GetManifestResourceStream("!AvaloniaResources");
        var start = ((UnmanagedMemoryStream)resource!).PositionPointer;

        // The resource begins with an index: its length, a version, a count, then path, offset and size of each file. The files
        // follow.
        var length = BinaryPrimitives.ReadInt32LittleEndian(new(start, sizeof(int)));
        var index = new ReadOnlySpan<byte>(start + sizeof(int), length);
        var entry = index[(index.IndexOf(name) + name.Length)..];
        var offset = BinaryPrimitives.ReadInt32LittleEndian(entry);
        var size = BinaryPrimitives.ReadInt32LittleEndian(entry[sizeof(int)..]);
        var file = start + sizeof(int) + length + offset;
        return SKTypeface.FromData(SKData.Create((IntPtr)file, size));
    }
}
