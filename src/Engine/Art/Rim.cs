using SkiaSharp;

namespace Engine.Art;

/// <summary>Adds a thin light outline to a picture, whose own dark one can't be seen on a dark background.</summary>
internal static class Rim
{
    /// <summary>
    /// Width of the outline around a picture of one unit; it grows with the square root of the picture's size.
    /// </summary>
    private const float RelativeWidth = 0.21f;

    private static readonly SKColor Colour = new(0xFF8E83C6);

    public static Sprite Around(Sprite sprite)
    {
        var width = MathF.Sqrt(MathF.Max(sprite.Width, sprite.Height)) * RelativeWidth;
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Inflate(sprite.Bounds, 2 * width, 2 * width));
        using (var silhouette = new SKPaint())
        {
            // Blurring the silhouette and then raising its opacity makes it wider, with round corners.
            using var blur = SKImageFilter.CreateBlur(width, width);
            using var harden = SKColorFilter.CreateColorMatrix([
                0, 0, 0, 0, Colour.Red / 255f,
                0, 0, 0, 0, Colour.Green / 255f,
                0, 0, 0, 0, Colour.Blue / 255f,
                0, 0, 0, 7, -0.6f,
            ]);
            silhouette.ImageFilter = SKImageFilter.CreateColorFilter(harden, blur);
            canvas.SaveLayer(silhouette);
            canvas.DrawPicture(sprite.Picture);
            canvas.Restore();
        }
        canvas.DrawPicture(sprite.Picture);
        return new Sprite(sprite.Name, sprite.Width, sprite.Height, recorder.EndRecording());
    }
}
