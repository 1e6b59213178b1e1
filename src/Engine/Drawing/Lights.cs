using SkiaSharp;

namespace Engine;

/// <summary>Colour filters that make a picture brighter. They are kept, so that drawing needs no new objects.</summary>
internal static class Lights
{
    private const int Steps = 16;

    /// <summary>Added brightness at full light, as a share of each colour. Dark outlines stay dark.</summary>
    private const float MaxGain = 0.2f;

    private static readonly SKColorFilter?[] Filters = new SKColorFilter?[Steps + 1];

    public static SKColorFilter? Filter(float light)
    {
        var step = (int)MathF.Ceiling(Math.Clamp(light, 0, 1) * Steps);
        if (step == 0)
            return null;
        var gain = 1 + MaxGain * step / Steps;
        return Filters[step] ??= SKColorFilter.CreateColorMatrix([
            gain, 0, 0, 0, 0,
            0, gain, 0, 0, 0,
            0, 0, gain, 0, 0,
            0, 0, 0, 1, 0,
        ]);
    }
}
