using System.Globalization;

namespace Engine.Sound;

/// <summary>A line of a recipe or score, read word by word. A word that begins with # starts a comment.</summary>
internal sealed class SoundLine
{
    private readonly string location;
    private readonly string[] words;
    private int next;

    private SoundLine(string location, string[] words)
    {
        this.location = location;
        this.words = words;
    }

    public bool AtEnd => next == words.Length;

    /// <summary>The lines of a file, without empty lines and comments.</summary>
    public static IEnumerable<SoundLine> Read(string path)
    {
        var number = 0;
        foreach (var text in File.ReadLines(path))
        {
            number++;
            var words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            var uncommented = words.TakeWhile(word => word[0] != '#').ToArray();
            if (uncommented.Length > 0)
                yield return new SoundLine($"{path}:{number}", uncommented);
        }
    }

    public string ReadWord() => AtEnd ? throw Error("something is missing at the end of the line") : words[next++];

    public float ReadNumber(float min, float max)
    {
        var word = ReadWord();
        if (!float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            throw Error($"\"{word}\" is not a number");
        return number >= min && number <= max ? number : throw Error($"{word} is not between {min} and {max}");
    }

    /// <summary>Skips the next word if it is this one. Returns false if it isn't.</summary>
    public bool TrySkip(string word)
    {
        if (AtEnd || words[next] != word)
            return false;
        next++;
        return true;
    }

    public FormatException Error(string message) => new($"{location}: {message}");
}
