using SkiaSharp;

namespace Engine;

/// <summary>Colour filters that let a picture shine, so that drawing takes no memory.</summary>
internal static class Lights
{
    private const int Steps = 16;

    /// <summary>How much brighter colours are at full light. Dark outlines stay dark.</summary>
    private const float Gain = 0.2f;

    private static readonly SKColorFilter?[] Filters = new SKColorFilter?[Steps + 1];

    public static SKColorFilter? Filter(float light)
    {
        var step = (int)MathF.Ceiling(Math.Clamp(light, 0, 1) * Steps);
        if (step == 0) return null;
        var gain = 1 + Gain * step / Steps;
        return Filters[step] ??= SKColorFilter.CreateColorMatrix([gain, 0, 0, 0, 0, 0, gain, 0, 0, 0, 0, 0, gain, 0, 0, 0, 0, 0, 1, 0]);
    }
}
