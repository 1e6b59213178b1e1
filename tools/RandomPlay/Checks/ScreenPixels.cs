using Engine;
using SkiaSharp;

namespace RandomPlay;

/// <summary>Draws the screen for checks of single pixels.</summary>
internal static class ScreenPixels
{
    private static readonly Painter Painter = new();

    /// <returns>A pixel for each unit, row by row.</returns>
    public static SKColor[] Draw()
    {
        using var picture = new SKBitmap((int)Scenes.Root.Width, (int)Scenes.Root.Height);
        using var canvas = new SKCanvas(picture);
        Painter.Draw(canvas, picture.Width, picture.Height);
        return picture.Pixels;
    }
}
