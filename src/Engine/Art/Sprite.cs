using SkiaSharp;

namespace Engine.Art;

/// <summary>
/// A vector picture. It is drawn once at its size on the screen, and the resulting image is kept (see <see cref="Rasters"/>).
/// </summary>
public sealed class Sprite(string name, float width, float height, SKPicture picture) : Piece(name)
{
    private readonly Rasters rasters = new(picture);
    private Sprite? rimmed;

    /// <summary>Size of the drawing that it belongs to, in layout units. The picture itself may cover less.</summary>
    public float Width { get; } = width;
    public float Height { get; } = height;

    public SKPicture Picture { get; } = picture;

    /// <summary>The area that the picture covers, in the drawing's coordinates.</summary>
    public SKRect Bounds { get; } = picture.CullRect;

    /// <summary>The picture with a thin light outline, for dark backgrounds.</summary>
    public Sprite Rimmed => rimmed ??= Rim.Around(this);

    /// <summary>
    /// Draws the picture in its own coordinates (origin top left, y down) with the canvas's matrix. <paramref name="snap"/>
    /// aligns an unrotated picture with whole pixels: sharp while it stands still, but jerky when it moves slowly.
    /// </summary>
    public void Draw(SKCanvas canvas, SKPaint? paint = null, bool snap = false)
    {
        var matrix = canvas.TotalMatrix;
        var across = MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY);
        var down = MathF.Sqrt(matrix.ScaleY * matrix.ScaleY + matrix.SkewX * matrix.SkewX);
        var scale = MathF.Max(across, down);

        // Something less than a pixel wide or high, such as a closed eye, would leave specks.
        var isLargeEnough = across * Bounds.Width >= 1 && down * Bounds.Height >= 1;
        if (!isLargeEnough || !float.IsFinite(scale))
            return;
        if (!Rasters.CanKeep(Bounds.Width * scale, Bounds.Height * scale))
        {
            canvas.DrawPicture(Picture, paint);
            return;
        }
        if (rasters.Get(scale, out var exact) is not { } raster)
            return;

        var onPixels = snap && exact && IsUpright(matrix);
        var shift = onPixels ? DistanceToPixels(matrix) : default;
        // An image of the exact size isn't scaled; any other is scaled to the picture's size.
        var unit = 1 / (exact ? scale : raster.Scale);
        var sampling = new SKSamplingOptions(onPixels ? SKFilterMode.Nearest : SKFilterMode.Linear);
        var isTurned = matrix is not { SkewX: 0, SkewY: 0 };
        foreach (var piece in raster.Pieces)
        {
            var (left, top) = (piece.Left * unit + shift.X, piece.Top * unit + shift.Y);
            if (isTurned)
            {
                var toCanvas = matrix.PreConcat(SKMatrix.CreateScaleTranslation(unit, unit, left, top));
                if (ImageRotator.Draw(canvas, piece, toCanvas, paint))
                    continue;
            }
            var area = SKRect.Create(left, top, piece.Width * unit, piece.Height * unit);
            canvas.DrawImage(piece.Image, area, sampling, paint);
        }
    }

    /// <summary>The whole drawing as a PNG file, <paramref name="side"/> pixels wide and high.</summary>
    public byte[] ToPng(int side)
    {
        using var surface = SKSurface.Create(new SKImageInfo(side, side));
        surface.Canvas.Scale(side / Width, side / Height);
        surface.Canvas.DrawPicture(Picture);
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    private static bool IsUpright(in SKMatrix matrix) =>
        matrix is { SkewX: 0, SkewY: 0 } && MathF.Abs(MathF.Abs(matrix.ScaleX / matrix.ScaleY) - 1) < 1e-5f;

    /// <summary>Distance from the origin to the nearest whole pixel, in the drawing's units.</summary>
    private static SKPoint DistanceToPixels(in SKMatrix matrix) => new(
        (MathF.Round(matrix.TransX) - matrix.TransX) / matrix.ScaleX,
        (MathF.Round(matrix.TransY) - matrix.TransY) / matrix.ScaleY);
}
