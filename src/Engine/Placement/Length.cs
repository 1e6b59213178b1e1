using System.Globalization;

namespace Engine;

/// <summary>A distance in units, or in percent of the parent's size.</summary>
public readonly record struct Length(float Value, bool Percent = false)
{
    public static implicit operator Length(float units) => new(units);

    public float Of(float whole) => Percent ? Value / 100 * whole : Value;

    public static Length Parse(string text) => text.EndsWith('%')
        ? new Length(float.Parse(text.AsSpan(0, text.Length - 1), CultureInfo.InvariantCulture), true)
        : new Length(float.Parse(text, CultureInfo.InvariantCulture));
}
