using System.Globalization;

namespace Rules;

public static partial class Misc
{
    /// <summary>Filter of input fields for names and messages. Returns '\0' for emoji, symbols and combining marks.</summary>
    public static char OnValidateInput(string text, int charIndex, char addedChar) =>
        char.GetUnicodeCategory(addedChar) is UnicodeCategory.NonSpacingMark or UnicodeCategory.Surrogate
            or UnicodeCategory.ModifierSymbol or UnicodeCategory.OtherSymbol
            ? '\0'
            : addedChar;

    public static string UppercaseFirst(string? s) =>
        string.IsNullOrEmpty(s) ? "" : char.ToUpperInvariant(s[0]) + s[1..];
}
