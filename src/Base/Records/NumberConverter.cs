using System.Globalization;
using System.Numerics;
using System.Text.Json;

namespace Base;

/// <summary>
/// Numbers, also those written as strings. The digits are parsed as the field's own type: by way of a wider type they would be
/// rounded twice.
/// </summary>
internal sealed class NumberConverter<T> : JsonConverter where T : struct, INumber<T>
{
    public override object Placeholder => T.Zero;

    public override object? Read(ref Utf8JsonReader reader)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.Number or JsonTokenType.String:
                return Parse(reader.ValueSpan);
            case JsonTokenType.True:
                return T.One;
            case JsonTokenType.False:
                return T.Zero;
            default:
                reader.Skip();
                return null;
        }
    }

    public override void Write(Utf8JsonWriter writer, object value)
    {
        var number = (T)value;
        Span<byte> digits = stackalloc byte[32];
        (T.IsFinite(number) ? number : T.Zero).TryFormat(digits, out var length, default, CultureInfo.InvariantCulture);
        writer.WriteRawValue(digits[..length], skipInputValidation: true);
    }

    private static object? Parse(ReadOnlySpan<byte> digits)
    {
        if (T.TryParse(digits, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            return T.IsFinite(number) ? number : null;
        // A fraction is cut off if the type has none. Values beyond the type's range don't fit.
        if (!double.TryParse(digits, NumberStyles.Float, CultureInfo.InvariantCulture, out var wide) || !double.IsFinite(wide))
            return null;
        var whole = T.CreateSaturating(wide);
        return double.CreateSaturating(whole) == Math.Truncate(wide) ? whole : null;
    }
}
