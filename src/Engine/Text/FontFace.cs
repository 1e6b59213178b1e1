using HarfBuzzSharp;
using SkiaSharp;

namespace Engine.Text;

/// <summary>A typeface in one weight, for drawing with Skia and shaping with HarfBuzz.</summary>
internal sealed class FontFace
{
    private readonly SKFont drawing;
    private readonly Font shaping;

    public FontFace(SKTypeface typeface, bool embolden)
    {
        drawing = new SKFont(typeface)
        {
            Subpixel = true,
            LinearMetrics = true,
            Hinting = SKFontHinting.None,
            Embolden = embolden,
        };
        using var file = OpenFile(typeface, out var index);
        using var face = new Face(file, index);
        UnitsPerEm = face.UnitsPerEm;
        shaping = new Font(face);
    }

    public int UnitsPerEm { get; }

    public bool HasGlyph(int character) => drawing.ContainsGlyph(character);

    public void Shape(HarfBuzzSharp.Buffer buffer, Feature[] features) => shaping.Shape(buffer, features);

    /// <summary>The face's only font object, set to this size. It is valid until the next call.</summary>
    public SKFont WithSize(float size)
    {
        drawing.Size = size;
        return drawing;
    }

    private static Blob OpenFile(SKTypeface typeface, out int index)
    {
        var stream = typeface.OpenStream(out index);
        var start = stream.GetMemoryBase();
        if (start != IntPtr.Zero)
            return new Blob(start, stream.Length, MemoryMode.ReadOnly, stream.Dispose);

        using (stream)
        {
            var copy = SKData.Create(stream, stream.Length);
            return new Blob(copy.Data, (int)copy.Size, MemoryMode.ReadOnly, copy.Dispose);
        }
    }
}
