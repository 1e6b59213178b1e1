using Engine.Art;
using SkiaSharp;

namespace Engine;

/// <summary>Everything that decides how a <see cref="Box"/> looks.</summary>
internal readonly record struct BoxLook
{
    /// <summary>Limits the memory used: a bar, for example, may stop at any length.</summary>
    private const int MaxPictures = 500;

    private static readonly Dictionary<BoxLook, Sprite> Pictures = [];
    private static readonly SKPaint FillPaint = new() { IsAntialias = true };
    private static readonly SKPaint BorderPaint = new() { IsAntialias = true, Style = SKPaintStyle.Stroke };

    public float Width { get; init; }

    public float Height { get; init; }

    public Fill Fill { get; init; }

    public float Radius { get; init; }

    public SKColor Border { get; init; }

    public float BorderWidth { get; init; }

    public float Lip { get; init; }

    public float Shine { get; init; }

    public float Glow { get; init; }

    /// <summary>True for a single colour, which is drawn as fast as a picture.</summary>
    public bool IsPlain => Fill.Top == Fill.Bottom && BorderWidth == 0 && Lip == 0 && Shine == 0 && Glow == 0;

    /// <summary>The picture that was made for this look before; null for none.</summary>
    public Sprite? KnownPicture => Pictures.GetValueOrDefault(this);

    /// <summary>The box as a picture, which all boxes of this look share.</summary>
    public Sprite GetOrCreatePicture()
    {
        if (KnownPicture is { } known)
            return known;
        if (Pictures.Count == MaxPictures)
            Pictures.Clear();

        using var recorder = new SKPictureRecorder();
        var bounds = SKRect.Create(Width, Height);
        bounds.Inflate(BorderWidth, BorderWidth + Lip);
        Draw(recorder.BeginRecording(bounds, useRTree: true), 1);
        return Pictures[this] = new Sprite("box", Width, Height, recorder.EndRecording());
    }

    /// <summary>For tests: forgets all pictures.</summary>
    internal static void Reset() => Pictures.Clear();

    /// <summary>Draws the box with its top left corner at the canvas's origin.</summary>
    public void Draw(SKCanvas canvas, float opacity)
    {
        var radius = MathF.Min(Radius, MathF.Min(Width, Height) / 2);
        if (Lip > 0)
        {
            SetColor(Border, opacity);
            var half = BorderWidth / 2;
            canvas.DrawRoundRect(-half, Lip, Width + BorderWidth, Height + half, radius + half, radius + half, FillPaint);
        }

        if (Fill.Top == Fill.Bottom)
        {
            SetColor(Fill.Top, opacity);
            if (!Fill.IsEmpty)
                canvas.DrawRoundRect(0, 0, Width, Height, radius, radius, FillPaint);
        }
        else
        {
            SKColor[] colors = [Fill.Top, Fill.Bottom];
            using var gradient = SKShader.CreateLinearGradient(default, new SKPoint(0, Height), colors, SKShaderTileMode.Clamp);
            DrawShader(canvas, gradient, radius, opacity);
        }

        if (Glow > 0)
        {
            var middle = new SKPoint(Width / 2, Height / 2);
            var reach = MathF.Max(Width, Height) * 0.55f;
            SKColor[] colors = [SKColors.White, SKColors.White.WithAlpha(0)];
            using var light = SKShader.CreateRadialGradient(middle, reach, colors, SKShaderTileMode.Clamp);
            DrawShader(canvas, light, radius, opacity * Glow);
        }

        if (Shine > 0)
        {
            var inset = BorderWidth / 2 + 3.5f;
            SetColor(SKColors.White, opacity * Shine);
            var round = MathF.Max(0, radius - inset);
            canvas.DrawRoundRect(inset, inset, Width - 2 * inset, Height * 0.34f, round, round, FillPaint);
        }

        if (BorderWidth > 0)
        {
            BorderPaint.StrokeWidth = BorderWidth;
            BorderPaint.Color = Border.WithAlpha(Painter.Byte(Border.Alpha / 255f * opacity));
            canvas.DrawRoundRect(0, 0, Width, Height, radius, radius, BorderPaint);
        }
    }

    private static void SetColor(SKColor color, float opacity)
    {
        FillPaint.Shader = null;
        FillPaint.Color = color.WithAlpha(Painter.Byte(color.Alpha / 255f * opacity));
    }

    private void DrawShader(SKCanvas canvas, SKShader shader, float radius, float opacity)
    {
        FillPaint.Shader = shader;
        FillPaint.Color = SKColors.White.WithAlpha(Painter.Byte(opacity));
        canvas.DrawRoundRect(0, 0, Width, Height, radius, radius, FillPaint);
        FillPaint.Shader = null;
    }
}
