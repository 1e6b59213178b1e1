namespace LocalServer;

/// <summary>Recognises what a chat message is about, by a few words in each language from "content/chatter/words.json".</summary>
internal static class ChatWords
{
    private static readonly Dictionary<string, string[]> words = Json.Read<Dictionary<string, string[]>>(Chatter.ReadFile("words"))!;

    /// <summary>Thai is the first script in Unicode that has no spaces between words.</summary>
    private const char FirstSpacelessLetter = '\u0E00';

    private static readonly string[] CommonTopics = ["Thanks", "Night", "Bye", "Greet", "Funny"];

    /// <returns>
    /// The kind of line that answers the message: "Help.Boss" and the like, whose lines are the same for all, or a kind such as
    /// "Greet", which has lines for each temper.
    /// </returns>
    public static string GetReplyKind(string text)
    {
        var isQuestion = text.Contains('?') || text.Contains('？') || ContainsAny(text, words["Ask"]);
        if (isQuestion && words.Keys.FirstOrDefault(topic => Chatter.EnglishLines.ContainsKey("Help." + topic) && ContainsAny(text, words[topic])) is { } topic)
            return "Help." + topic;
        return CommonTopics.FirstOrDefault(topic => ContainsAny(text, words[topic])) ?? (isQuestion ? "Question" : "Reply");
    }

    /// <summary>True if the message contains a computer player's nick without its title, as "Zog" of "Captain Zog".</summary>
    public static bool Mentions(string text, string nick) => ContainsAny(text, nick.Split(' ')[^1]);

    /// <summary>
    /// Finds whole words only: "this" doesn't contain "hi". Emoticons, and words in scripts without spaces, are found anywhere.
    /// </summary>
    private static bool ContainsAny(string text, params string[] words)
    {
        var normalized = $" {string.Join(' ', string.Concat(text.Select(letter => char.IsLetterOrDigit(letter) ? letter : ' ')).Split(' ', StringSplitOptions.RemoveEmptyEntries))} ";
        return Array.Exists(words, word => char.IsLetter(word[0]) && word[0] < FirstSpacelessLetter
            ? normalized.Contains($" {word} ", StringComparison.OrdinalIgnoreCase)
            : text.Contains(word, StringComparison.OrdinalIgnoreCase));
    }
}
