using SkiaSharp;

namespace Engine;

/// <summary>Paints that tint and fade pictures. Each colour's filter is kept.</summary>
internal static class Tints
{
    private static readonly Dictionary<SKColor, SKColorFilter> Filters = [];
    private static readonly SKPaint Shared = new();

    /// <summary>The paint for the next picture, valid until the next call; null to draw the picture unchanged.</summary>
    public static SKPaint? Paint(SKColor tint, float opacity)
    {
        var alpha = Painter.Byte(opacity * tint.Alpha / 255f);
        var color = tint.WithAlpha(255);
        if (alpha == 255 && color == SKColors.White)
            return null;
        Shared.Color = SKColors.White.WithAlpha(alpha);
        Shared.ColorFilter = color == SKColors.White ? null : Filter(color);
        return Shared;
    }

    private static SKColorFilter Filter(SKColor color)
    {
        if (!Filters.TryGetValue(color, out var filter))
            Filters[color] = filter = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);
        return filter;
    }
}
