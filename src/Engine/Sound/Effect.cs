namespace Engine.Sound;

/// <summary>A short sound, which is computed once and then kept.</summary>
internal sealed class Effect(string name, Recipe recipe) : SoundClip(name)
{
    private readonly Lazy<short[]> samples = new(() => Play(recipe));

    public override double Duration { get; } = recipe.Length;

    internal override ISamples Open() => new Reader(samples.Value);

    internal override void Compute() => _ = samples.Value;

    private static short[] Play(Recipe recipe)
    {
        var synth = new Synth(recipe.Room);
        synth.Play(recipe);
        const int samplesPerBlock = Voice.BlockSize * 2;
        var blocks = (int)(recipe.Length * Rate / Voice.BlockSize + 1);
        var output = new short[blocks * samplesPerBlock];
        for (var at = 0; at < output.Length; at += samplesPerBlock)
            synth.Next(output.AsSpan(at, samplesPerBlock));
        return output;
    }

    private sealed class Reader(short[] samples) : ISamples
    {
        private bool read;

        public ReadOnlySpan<short> Next(bool loop)
        {
            if (read && !loop)
                return [];
            read = true;
            return samples;
        }
    }
}
