namespace Engine.Sound;

/// <summary>
/// A piece of music: played by the synthesiser while it is heard, so that it takes next to no memory. Scores are long:
/// one is read when its music begins.
/// </summary>
internal sealed class Music(string name, Lazy<Score> score) : SoundClip(name)
{
    public override double Duration => score.Value.Length + score.Value.Ending;

    internal override ISamples Open() => new Player(score.Value);

    private sealed class Player(Score score) : ISamples
    {
        private const double BlockSeconds = (double)Voice.Block / Rate;

        private readonly Synth synth = new(score.Room);
        private readonly short[] piece = new short[Voice.Block * 2 * 16];
        private double seconds;
        private int next;

        public ReadOnlySpan<short> Next(bool loop)
        {
            if (!loop && seconds >= score.Length + score.Ending) return [];
            for (var at = 0; at < piece.Length; at += Voice.Block * 2)
            {
                // The last notes ring on into the repeat.
                if (loop && seconds >= score.Length)
                {
                    seconds -= score.Length;
                    next = 0;
                }
                while (next < score.Notes.Count && score.Notes[next].Start <= seconds)
                {
                    var note = score.Notes[next++];
                    synth.Play(note.Instrument, note.Pitch, note.Hold, note.Level, note.Pan);
                }
                synth.Next(piece.AsSpan(at, Voice.Block * 2));
                seconds += BlockSeconds;
            }
            return piece;
        }
    }
}
