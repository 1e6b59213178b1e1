using Engine.Art;
using SkiaSharp;

namespace Engine.Effects;

/// <summary>Pictures as small images, which particles share.</summary>
internal static class ParticlePictures
{
    private const int Size = 64;

    private static readonly Dictionary<Sprite, SKImage> Cache = [];
    private static SKImage? dot;

    public static SKImage Of(Sprite? sprite)
    {
        if (sprite == null)
            return dot ??= Draw(DrawDot);
        if (!Cache.TryGetValue(sprite, out var image))
            Cache[sprite] = image = Draw(sprite);
        return image;
    }

    private static SKImage Draw(Sprite sprite) => Draw(canvas =>
    {
        var scale = Size / MathF.Max(sprite.Width, sprite.Height);
        // The image is upside down, as particles are drawn with y up.
        canvas.Translate(Size / 2f, Size / 2f);
        canvas.Scale(scale, -scale);
        canvas.Translate(-sprite.Width / 2, -sprite.Height / 2);
        canvas.DrawPicture(sprite.Picture);
    });

    private static SKImage Draw(Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        draw(surface.Canvas);
        return surface.Snapshot();
    }

    private static void DrawDot(SKCanvas canvas)
    {
        using var paint = new SKPaint();
        var middle = new SKPoint(Size / 2f, Size / 2f);
        SKColor[] colors = [SKColors.White, SKColors.White.WithAlpha(200), SKColors.White.WithAlpha(0)];
        paint.Shader = SKShader.CreateRadialGradient(middle, Size / 2f, colors, [0, 0.35f, 1], SKShaderTileMode.Clamp);
        canvas.DrawPaint(paint);
    }
}
