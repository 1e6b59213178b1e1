using SkiaSharp;

namespace Engine.Text;

/// <summary>How a text looks. The defaults are for letters on pictures and buttons: bold white with a plum outline.</summary>
public sealed record TextStyle
{
    public float Size { get; init; } = 24;

    /// <summary>From 400 (regular) to 800 (extra bold).</summary>
    public int Weight { get; init; } = 700;

    public SKColor Color { get; init; } = SKColors.White;

    public SKColor Outline { get; init; } = new(0x2A, 0x1B, 0x3D);

    /// <summary>Width of the outline relative to the text's size, half of it outside the letters; 0 for none.</summary>
    public float OutlineWidth { get; init; } = 0.2f;

    public TextAlign Align { get; init; }

    public TextVerticalAlign Vertical { get; init; }

    public bool Wrap { get; init; } = true;

    /// <summary>
    /// A text that is too long shrinks down to this size. It only gets a little smaller if it would be broken or cut off
    /// otherwise (see <see cref="FittedText"/>).
    /// </summary>
    public float MinSize { get; init; } = 16;

    /// <summary>True to apply &lt;size=18&gt;…&lt;/size&gt;. To be set to false for texts that players have typed.</summary>
    public bool HasSizeTags { get; init; } = true;
}
