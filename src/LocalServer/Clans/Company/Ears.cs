namespace LocalServer;

/// <summary>What players of the computer understand of a message: a few words in each language, "content/chatter/words.json".</summary>
internal static class Ears
{
    private static readonly Dictionary<string, string[]> words = Json.Read<Dictionary<string, string[]>>(Chatter.File("words"))!;

    /// <summary>Thai; the other scripts without blanks come later.</summary>
    private const char FirstWithoutBlanks = '\u0E00';

    private static readonly string[] Manners = ["Thanks", "Night", "Bye", "Greet", "Funny"];

    /// <returns>The kind of line that answers it: "Help.Boss" whoever says it, all others in the speaker's own way.</returns>
    public static string Understand(string text)
    {
        var isQuestion = text.Contains('?') || text.Contains('？') || Has(text, words["Ask"]);
        if (isQuestion && words.Keys.FirstOrDefault(topic => Chatter.All.ContainsKey("Help." + topic) && Has(text, words[topic])) is { } topic)
            return "Help." + topic;
        return Manners.FirstOrDefault(manner => Has(text, words[manner])) ?? (isQuestion ? "Question" : "Reply");
    }

    /// <summary>Whether somebody is called: by his whole name or the last part of it, as friends do.</summary>
    public static bool Calls(string text, string nick) => Has(text, nick.Split(' ')[^1]);

    /// <summary>Looks for whole words: there is no "hi" in "this". Scripts without blanks and faces such as ":)" may stand anywhere.</summary>
    private static bool Has(string text, params string[] words)
    {
        var spoken = $" {string.Join(' ', string.Concat(text.Select(letter => char.IsLetterOrDigit(letter) ? letter : ' ')).Split(' ', StringSplitOptions.RemoveEmptyEntries))} ";
        return Array.Exists(words, word => char.IsLetter(word[0]) && word[0] < FirstWithoutBlanks
            ? spoken.Contains($" {word} ", StringComparison.OrdinalIgnoreCase)
            : text.Contains(word, StringComparison.OrdinalIgnoreCase));
    }
}
