using SkiaSharp;

namespace Game;

/// <summary>The coloured ground of a name.</summary>
public class NamePad : Component
{
    /// <summary>The layout gives it.</summary>
    public SKColor color = SKColors.White;

    protected override void OnStart() => Node.Get<Image>()?.Tint = color;
}
