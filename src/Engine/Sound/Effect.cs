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
        var output = new short[(int)(recipe.Length * Rate / Voice.BlockSize + 1) * Voice.BlockSize * 2];
        for (var at = 0; at < output.Length; at += Voice.BlockSize * 2)
            synth.Next(output.AsSpan(at, Voice.BlockSize * 2));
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
