using SkiaSharp;

namespace Engine.Art;

/// <summary>Puts a thin light line around a picture: on a dark ground its own dark outline would be lost.</summary>
internal static class Rim
{
    /// <summary>For a picture of one unit. Four times as large a one has a rim of twice the width.</summary>
    private const float Width = 0.21f;

    private static readonly SKColor Colour = new(0xFF8E83C6);

    public static Sprite Around(Sprite sprite)
    {
        var width = MathF.Sqrt(MathF.Max(sprite.Width, sprite.Height)) * Width;
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Inflate(sprite.Bounds, 2 * width, 2 * width));
        using (var silhouette = new SKPaint())
        {
            // A blurred silhouette with its opacity raised is a wider one, with round corners.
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
