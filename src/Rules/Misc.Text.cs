using System.Globalization;

namespace Rules;

public static partial class Misc
{
    /// <summary>Keeps pictures and combining marks out of names and messages: gives '\0' for them.</summary>
    public static char OnValidateInput(string text, int charIndex, char addedChar) =>
        char.GetUnicodeCategory(addedChar) is UnicodeCategory.NonSpacingMark or UnicodeCategory.Surrogate
            or UnicodeCategory.ModifierSymbol or UnicodeCategory.OtherSymbol
            ? '\0'
            : addedChar;

    public static string UppercaseFirst(string? s) =>
        string.IsNullOrEmpty(s) ? "" : char.ToUpperInvariant(s[0]) + s[1..];
}
