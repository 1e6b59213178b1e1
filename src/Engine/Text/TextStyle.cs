using SkiaSharp;

namespace Engine.Text;

/// <summary>How a text looks. The defaults are the letters on pictures and buttons: bold white with a plum outline.</summary>
public sealed record TextStyle
{
    public float Size { get; init; } = 24;

    /// <summary>From 400 (regular) to 800 (extra bold).</summary>
    public int Weight { get; init; } = 700;

    public SKColor Color { get; init; } = SKColors.White;

    public SKColor Outline { get; init; } = new(0x2A, 0x1B, 0x3D);

    /// <summary>The outline's stroke as a part of the letters' size, half of it outside the letter; 0 = none.</summary>
    public float OutlineWidth { get; init; } = 0.2f;

    public TextAlign Align { get; init; }

    public TextVerticalAlign Vertical { get; init; }

    public bool Wrap { get; init; } = true;

    /// <summary>A text too long for its box shrinks down to this size before anything worse happens to it.</summary>
    public float MinSize { get; init; } = 16;

    /// <summary>From line to line, as a part of the letters' size.</summary>
    public float LineSpacing { get; init; } = 1.15f;

    /// <summary>Whether &lt;size=18&gt;…&lt;/size&gt; sets a size. Switch it off for what players have typed.</summary>
    public bool Rich { get; init; } = true;
}
