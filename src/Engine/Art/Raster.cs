using SkiaSharp;

namespace Engine.Art;

/// <summary>A picture as images for one size on the screen, without its transparent areas.</summary>
internal sealed class Raster(Rasters owner, float scale, Raster.Piece[] pieces)
{
    /// <summary>Left and Top are the image's position relative to the drawing's origin, in pixels of the image.</summary>
    /// <param name="Pixels">Address of the pixels; 0 if they aren't in memory.</param>
    /// <param name="Pitch">Pixels from one row to the next.</param>
    internal readonly record struct Piece(SKImage Image, int Left, int Top, IntPtr Pixels, int Pitch)
    {
        public int Width { get; } = Image.Width;
        public int Height { get; } = Image.Height;
    }

    public Rasters Owner { get; } = owner;
    public float Scale { get; } = scale;
    public Piece[] Pieces { get; } = pieces;
    public int LastUsed { get; set; }
    public long Bytes { get; } = pieces.Sum(static piece => 4L * piece.Width * piece.Height);

    public void Dispose()
    {
        foreach (var piece in Pieces)
            piece.Image.Dispose();
    }
}
