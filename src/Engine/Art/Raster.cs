using SkiaSharp;

namespace Engine.Art;

/// <summary>A picture drawn at one size, without its empty parts.</summary>
internal sealed class Raster(Rasters owner, float scale, Raster.Piece[] pieces)
{
    /// <summary>Left and Top are where the image begins, in its own pixels from the drawing's origin.</summary>
    /// <param name="Pixels">Where they lie in memory, if they do.</param>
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
        foreach (var piece in Pieces) piece.Image.Dispose();
    }
}
