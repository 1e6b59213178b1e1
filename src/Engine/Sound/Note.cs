namespace Engine.Sound;

/// <param name="Start">Seconds from the start of the piece.</param>
/// <param name="Hold">Seconds that the note is held.</param>
/// <param name="Pitch">Frequency as a factor on that of A4.</param>
/// <param name="Pan">-1 left, 0 middle, 1 right.</param>
internal readonly record struct Note(float Start, float Hold, Recipe Instrument, float Pitch, float Level, float Pan)
{
    /// <summary>Reads "C4", "F#4", "Bb3", or "X" for a drum. A lower-case letter is played softly.</summary>
    public static bool TryRead(string text, out float pitch, out float level)
    {
        pitch = 1;
        level = text.Length > 0 && char.IsLower(text[0]) ? 0.55f : 1;
        if (text is "x" or "X")
            return true;
        if (text.Length < 2)
            return false;

        var key = "C D EF G A B".IndexOf(char.ToUpperInvariant(text[0]));
        var sign = text.Length > 2 ? text[1] : ' ';
        var octave = text[^1] - '0';
        if (key < 0 || octave is < 0 or > 8 || text.Length != (sign is '#' or 'b' ? 3 : 2))
            return false;
        key += sign switch
        {
            '#' => 1,
            'b' => -1,
            _ => 0,
        };
        pitch = MathF.Pow(2, octave - 4 + (key - 9) / 12f);
        return true;
    }
}
