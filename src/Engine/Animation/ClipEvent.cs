using System.Globalization;

namespace Engine.Animation;

/// <summary>What a clip says at a moment: "attack", or with a text "playSound Hit_Slash", "moveForward 4.5".</summary>
public readonly record struct ClipEvent(string Name, string Text)
{
    /// <summary>The text as a number, 0 if it is none.</summary>
    public float Number => float.TryParse(Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
