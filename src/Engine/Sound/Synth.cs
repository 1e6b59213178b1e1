namespace Engine.Sound;

/// <summary>Plays recipes, many at once, into blocks of stereo samples.</summary>
internal sealed class Synth(float room)
{
    private readonly List<Voice> sounding = [];
    private readonly Stack<Voice> idle = [];
    private readonly Room? echoes = room > 0 ? new Room() : null;
    private readonly float[] left = new float[Voice.Block];
    private readonly float[] right = new float[Voice.Block];
    private readonly float[] heard = new float[Voice.Block];

    /// <param name="pitch">Factor on the recipe's frequencies.</param>
    /// <param name="hold">Seconds that held tones last; null for the time in the recipe.</param>
    /// <param name="pan">-1 left, 0 middle, 1 right.</param>
    public void Play(Recipe recipe, float pitch = 1, float? hold = null, float level = 1, float pan = 0)
    {
        level *= recipe.Volume;
        foreach (var tone in recipe.Tones)
        {
            var voice = idle.Count > 0 ? idle.Pop() : new Voice();
            voice.Start(tone, pitch, tone.Hold > 0 && hold is { } note ? Math.Max(0, note - tone.Attack) : tone.Hold,
                level * Math.Min(1, 1 - pan), level * Math.Min(1, 1 + pan));
            sounding.Add(voice);
        }
    }

    /// <summary>Writes the next block: <see cref="Voice.Block"/> pairs of a left and a right sample.</summary>
    public void Next(Span<short> output)
    {
        Array.Clear(left);
        Array.Clear(right);
        for (var i = sounding.Count - 1; i >= 0; i--)
        {
            if (sounding[i].Add(left, right)) continue;
            idle.Push(sounding[i]);
            sounding[i] = sounding[^1];
            sounding.RemoveAt(sounding.Count - 1);
        }
        if (echoes != null)
        {
            for (var i = 0; i < Voice.Block; i++) heard[i] = (left[i] + right[i]) * room * 0.5f;
            echoes.Add(heard, left, right);
        }
        for (var i = 0; i < Voice.Block; i++)
        {
            output[2 * i] = Sample(left[i]);
            output[2 * i + 1] = Sample(right[i]);
        }
    }

    private static short Sample(float value) => (short)(Math.Clamp(value, -1, 1) * short.MaxValue);
}
