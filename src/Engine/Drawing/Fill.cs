using SkiaSharp;

namespace Engine;

/// <summary>One colour, or two from top to bottom: "#6C86C9 #3F4F93".</summary>
public readonly record struct Fill(SKColor Top, SKColor Bottom)
{
    public bool IsEmpty => Top.Alpha == 0 && Bottom.Alpha == 0;

    public static implicit operator Fill(SKColor color) => new(color, color);

    public static Fill Parse(string text)
    {
        var colors = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var top = SKColor.Parse(colors[0]);
        return new Fill(top, colors.Length > 1 ? SKColor.Parse(colors[1]) : top);
    }
}
