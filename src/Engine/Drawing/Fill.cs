using SkiaSharp;

namespace Engine;

/// <summary>One colour, or a gradient from top to bottom: "#6C86C9 #3F4F93".</summary>
public readonly record struct Fill(SKColor Top, SKColor Bottom)
{
    public bool IsEmpty => Top.Alpha == 0 && Bottom.Alpha == 0;

    public static implicit operator Fill(SKColor color) => new(color, color);

    public static Fill Parse(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return Array.ConvertAll(words, SKColor.Parse) switch
        {
            [var color] => color,
            [var top, var bottom] => new Fill(top, bottom),
            _ => throw new FormatException("one or two colours are needed"),
        };
    }
}
