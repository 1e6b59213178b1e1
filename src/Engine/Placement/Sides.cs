using System.Globalization;

namespace Engine;

/// <summary>
/// Distances from the four edges of a rectangle: "12", "12 8" (left and right, top and bottom) or "left top right bottom".
/// </summary>
public readonly record struct Sides(float Left, float Top, float Right, float Bottom)
{
    public float Across => Left + Right;

    public float Down => Top + Bottom;

    public static implicit operator Sides(float all) => new(all, all, all, all);

    public static Sides Parse(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var n = Array.ConvertAll(words, static word => float.Parse(word, CultureInfo.InvariantCulture));
        return n.Length switch
        {
            1 => n[0],
            2 => new Sides(n[0], n[1], n[0], n[1]),
            4 => new Sides(n[0], n[1], n[2], n[3]),
            _ => throw new FormatException("one, two or four numbers are needed"),
        };
    }
}
