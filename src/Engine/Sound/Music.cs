namespace Engine.Sound;

/// <summary>
/// Music, which the synthesiser computes while it plays, so that it takes little memory. Scores are long, so each is read on
/// first use.
/// </summary>
internal sealed class Music(string name, Lazy<Score> score) : SoundClip(name)
{
    public override double Duration => score.Value.Length + score.Value.EndingSeconds;

    internal override ISamples Open() => new Player(score.Value);

    private sealed class Player(Score score) : ISamples
    {
        private const double BlockSeconds = (double)Voice.BlockSize / Rate;

        private readonly Synth synth = new(score.Room);
        private readonly short[] output = new short[Voice.BlockSize * 2 * 16];
        private double seconds;
        private int next;

        public ReadOnlySpan<short> Next(bool loop)
        {
            if (!loop && seconds >= score.Length + score.EndingSeconds)
                return [];
            for (var at = 0; at < output.Length; at += Voice.BlockSize * 2)
            {
                // The last notes sound on while the piece starts again.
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
                synth.Next(output.AsSpan(at, Voice.BlockSize * 2));
                seconds += BlockSeconds;
            }
            return output;
        }
    }
}
