namespace Engine.Sound;

/// <summary>Plays recipes, many at once, into blocks of stereo samples.</summary>
internal sealed class Synth(float room)
{
    private readonly List<Voice> active = [];
    private readonly Stack<Voice> idle = [];
    private readonly Room? echoes = room > 0 ? new Room() : null;
    private readonly float[] left = new float[Voice.BlockSize];
    private readonly float[] right = new float[Voice.BlockSize];
    private readonly float[] echoInput = new float[Voice.BlockSize];

    /// <param name="pitch">Factor on the recipe's frequencies.</param>
    /// <param name="hold">Seconds that held tones last; null for the time in the recipe.</param>
    /// <param name="pan">-1 left, 0 middle, 1 right.</param>
    public void Play(Recipe recipe, float pitch = 1, float? hold = null, float level = 1, float pan = 0)
    {
        level *= recipe.Volume;
        foreach (var tone in recipe.Tones)
        {
            var held = tone.Hold > 0 && hold is { } note ? Math.Max(0, note - tone.Attack) : tone.Hold;
            var voice = idle.Count > 0 ? idle.Pop() : new Voice();
            voice.Start(tone, pitch, held, left: level * Math.Min(1, 1 - pan), right: level * Math.Min(1, 1 + pan));
            active.Add(voice);
        }
    }

    /// <summary>Writes the next block: <see cref="Voice.BlockSize"/> pairs of a left and a right sample.</summary>
    public void Next(Span<short> output)
    {
        Array.Clear(left);
        Array.Clear(right);
        for (var i = active.Count - 1; i >= 0; i--)
        {
            if (active[i].Add(left, right))
                continue;
            idle.Push(active[i]);
            active[i] = active[^1];
            active.RemoveAt(active.Count - 1);
        }
        if (echoes != null)
        {
            for (var i = 0; i < Voice.BlockSize; i++)
                echoInput[i] = (left[i] + right[i]) * room * 0.5f;
            echoes.Add(echoInput, left, right);
        }
        for (var i = 0; i < Voice.BlockSize; i++)
        {
            output[2 * i] = ToSample(left[i]);
            output[2 * i + 1] = ToSample(right[i]);
        }
    }

    private static short ToSample(float value) => (short)(Math.Clamp(value, -1, 1) * short.MaxValue);
}
