using System.Globalization;

namespace LocalServer;

/// <summary>What players write for others to read.</summary>
internal static class PlayerTexts
{
    private const int MinNameLength = 3;

    /// <summary>Whether a player or a clan may be called that.</summary>
    public static bool IsValidName(string name) =>
        name.Trim().Length >= MinNameLength && name.Length <= Const.NICK_MAX_LENGTH
        && name.Select((letter, place) => (letter, place)).All(at => Misc.OnValidateInput(name, at.place, at.letter) != '\0' && !char.IsControl(at.letter));

    /// <summary>A text of this many lines at most. One that has more loses the empty ones, and its end stands in the last.</summary>
    public static string LimitLines(string text, int lines)
    {
        text = text.ReplaceLineEndings("\n");
        return text.Count(static letter => letter == '\n') < lines ? text : string.Join('\n', text
            .Split('\n', lines, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(static line => line.Replace('\n', ' ')));
    }

    /// <summary>As much of a text as fits, without cutting a character in two.</summary>
    public static string LimitLength(string text, int longest)
    {
        var length = 0;
        while (length < text.Length && StringInfo.GetNextTextElementLength(text.AsSpan(length)) is var next && length + next <= longest)
            length += next;
        return text[..length];
    }
}
