using SkiaSharp;

namespace Engine.Art;

/// <summary>A picture drawn at one size, without its empty parts.</summary>
internal sealed class Raster(Rasters owner, float scale, Raster.Piece[] pieces)
{
    /// <summary>Left and Top are where the image begins, in its own pixels from the drawing's origin.</summary>
    internal readonly record struct Piece(SKImage Image, int Left, int Top);

    public Rasters Owner { get; } = owner;
    public float Scale { get; } = scale;
    public Piece[] Pieces { get; } = pieces;
    public int LastUsed { get; set; }
    public long Bytes { get; } = pieces.Sum(static piece => 4L * piece.Image.Width * piece.Image.Height);

    public void Dispose()
    {
        foreach (var piece in Pieces) piece.Image.Dispose();
    }
}
