using SkiaSharp;

namespace Engine;

/// <summary>
/// A rounded rectangle: the surface of panels, buttons, pads and bars. A lip is the dark edge that a thick button
/// shows below, a shine the pale upper third.
/// </summary>
public sealed class Box : Component
{
    private static readonly SKPaint Surface = new() { IsAntialias = true };
    private static readonly SKPaint Line = new() { IsAntialias = true, Style = SKPaintStyle.Stroke };
    private SKShader? shader;
    private float shadedHeight = -1;
    private SKShader? light;
    private (float, float) lit;
    private Fill fill;

    public Fill Fill
    {
        get => fill;
        set
        {
            fill = value;
            shadedHeight = -1;
        }
    }

    public float Radius { get; set; }

    public SKColor Border { get; set; }

    /// <summary>The outline's width; half of it lies outside the rectangle.</summary>
    public float BorderWidth { get; set; }

    public float Lip { get; set; }

    /// <summary>Opacity of the pale upper part.</summary>
    public float Shine { get; set; }

    /// <summary>Opacity of a round pale light in the middle.</summary>
    public float Glow { get; set; }

    protected internal override void OnDraw(Painter painter)
    {
        var (width, height) = (Node.width, Node.height);
        if (width <= 0 || height <= 0) return;
        painter.Begin();
        var canvas = painter.Canvas;
        var radius = MathF.Min(Radius, MathF.Min(width, height) / 2);

        if (Lip > 0)
        {
            Solid(Border, painter.Opacity);
            canvas.DrawRoundRect(-BorderWidth / 2, Lip, width + BorderWidth, height + BorderWidth / 2, radius + BorderWidth / 2, radius + BorderWidth / 2, Surface);
        }
        if (!fill.IsEmpty)
        {
            if (fill.Top == fill.Bottom) Solid(fill.Top, painter.Opacity);
            else Shade(height, painter.Opacity);
            canvas.DrawRoundRect(0, 0, width, height, radius, radius, Surface);
        }
        if (Glow > 0)
        {
            Light(width, height, painter.Opacity * Glow);
            canvas.DrawRoundRect(0, 0, width, height, radius, radius, Surface);
        }
        if (Shine > 0)
        {
            var inset = BorderWidth / 2 + 3.5f;
            Solid(SKColors.White, painter.Opacity * Shine);
            var round = MathF.Max(0, radius - inset);
            canvas.DrawRoundRect(inset, inset, width - 2 * inset, height * 0.34f, round, round, Surface);
        }
        if (BorderWidth > 0)
        {
            Line.StrokeWidth = BorderWidth;
            Line.Color = Border.WithAlpha(Painter.Byte(Border.Alpha / 255f * painter.Opacity));
            canvas.DrawRoundRect(0, 0, width, height, radius, radius, Line);
        }
    }

    protected override void OnDestroy()
    {
        shader?.Dispose();
        light?.Dispose();
    }

    private static void Solid(SKColor color, float opacity)
    {
        Surface.Shader = null;
        Surface.Color = color.WithAlpha(Painter.Byte(color.Alpha / 255f * opacity));
    }

    private void Shade(float height, float opacity)
    {
        if (shadedHeight != height)
        {
            shader?.Dispose();
            shader = SKShader.CreateLinearGradient(default, new SKPoint(0, height), [fill.Top, fill.Bottom], SKShaderTileMode.Clamp);
            shadedHeight = height;
        }
        Surface.Shader = shader;
        Surface.Color = SKColors.White.WithAlpha(Painter.Byte(opacity));
    }

    private void Light(float width, float height, float opacity)
    {
        if (lit != (width, height))
        {
            light?.Dispose();
            light = SKShader.CreateRadialGradient(new SKPoint(width / 2, height / 2), MathF.Max(width, height) * 0.55f, [SKColors.White, SKColors.White.WithAlpha(0)], SKShaderTileMode.Clamp);
            lit = (width, height);
        }
        Surface.Shader = light;
        Surface.Color = SKColors.White.WithAlpha(Painter.Byte(opacity));
    }
}
