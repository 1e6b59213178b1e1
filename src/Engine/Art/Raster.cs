using SkiaSharp;

namespace Engine.Art;

/// <summary>A picture drawn at one size. Left and Top are where the image begins, in its own pixels from the drawing's origin.</summary>
internal sealed class Raster(Rasters owner, SKImage image, float scale, int left, int top)
{
    public Rasters Owner { get; } = owner;
    public SKImage Image { get; } = image;
    public float Scale { get; } = scale;
    public int Left { get; } = left;
    public int Top { get; } = top;
    public int LastUsed { get; set; }
    public long Bytes => 4L * Image.Width * Image.Height;
}
