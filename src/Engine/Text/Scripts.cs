using HarfBuzzSharp;

namespace Engine.Text;

/// <summary>Finds the writing system of a character.</summary>
internal static class Scripts
{
    /// <summary>
    /// The character's script. Marks, digits and punctuation have that of the text before them. Kana, ideographs and their
    /// punctuation count as one script, as they share lines and fonts.
    /// </summary>
    public static Script Of(int character, Script before)
    {
        if (character < 0x250)
            return IsLatinLetter(character) ? Script.Latin : before;
        if (character is >= 0x3000 and < 0x3100 or >= 0xFF00 and < 0xFFA0)
            return Script.Han;

        var script = UnicodeFunctions.Default.GetScript(character);
        if (script == Script.Common || script == Script.Inherited)
            return before;
        return script == Script.Hiragana || script == Script.Katakana ? Script.Han : script;
    }

    /// <summary>The language for which a font is chosen, as ideographs differ between countries; null for any.</summary>
    public static string? LanguageOf(Script script) =>
        script == Script.Han ? "ja"
        : script == Script.Hangul ? "ko"
        : script == Script.Thai ? "th"
        : null;

    private static bool IsLatinLetter(int character) =>
        character is >= 'a' and <= 'z' or >= 'A' and <= 'Z' or 0xAA or 0xBA or >= 0xC0 and not 0xD7 and not 0xF7;
}
