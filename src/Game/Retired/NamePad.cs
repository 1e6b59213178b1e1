using SkiaSharp;

namespace Game;

/// <summary>The coloured background of a name.</summary>
public class NamePad : Component
{
    /// <summary>Set by the layout.</summary>
    public SKColor color = SKColors.White;

    protected override void OnStart() => Node.Get<Image>()?.Tint = color;
}
