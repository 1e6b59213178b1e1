using System.Globalization;
using Engine.Animation;
using Engine.Art;
using SkiaSharp;

namespace Engine.Templates;

/// <summary>Converts the texts of attributes to the types of the members that they set.</summary>
internal static class Values
{
    private static readonly CultureInfo Culture = CultureInfo.InvariantCulture;

    private static readonly Dictionary<Type, Func<string, object?>> Readers = new()
    {
        [typeof(string)] = static text => text,
        [typeof(int)] = static text => int.Parse(text, Culture),
        [typeof(float)] = static text => text == "auto" ? float.NaN : float.Parse(text, Culture),
        [typeof(double)] = static text => double.Parse(text, Culture),
        [typeof(bool)] = static text => bool.Parse(text),
        [typeof(SKColor)] = static text => SKColor.Parse(text),
        [typeof(Fill)] = static text => Fill.Parse(text),
        [typeof(Sides)] = static text => Sides.Parse(text),
        [typeof(Length)] = static text => text == "auto" ? null : Length.Parse(text),
        // Paths are relative to "sprites". After a "/", as in "/backgrounds/Lab_main_bg", they are relative to the folder
        // above.
        [typeof(Sprite)] = static text => text.Length == 0 ? null : Assets.Sprite(text[0] == '/' ? text[1..] : "sprites/" + text),
        [typeof(Curve)] = static text => Curve.Parse(text),
    };

    public static bool CanRead(Type type) => Readers.ContainsKey(WithoutNullable(type)) || WithoutNullable(type).IsEnum;

    /// <exception cref="FormatException">The text doesn't fit the type.</exception>
    public static object? Read(string text, Type type)
    {
        type = WithoutNullable(type);
        try
        {
            return type.IsEnum ? Enum.Parse(type, text, ignoreCase: true) : Readers[type](text);
        }
        catch (Exception error) when (error is ArgumentException or OverflowException or FormatException)
        {
            throw new FormatException($"'{text}' is not a {type.Name}");
        }
    }

    private static Type WithoutNullable(Type type) => Nullable.GetUnderlyingType(type) ?? type;
}
