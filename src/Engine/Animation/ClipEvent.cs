using System.Globalization;

namespace Engine.Animation;

/// <summary>
/// Something that happens at a moment of a clip: "attack", or with a text, "playSound Hit_Slash" or "moveForward 4.5".
/// </summary>
public readonly record struct ClipEvent(string Name, string Text)
{
    /// <summary>The text as a number; 0 if it isn't one.</summary>
    public float Number => float.TryParse(Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
