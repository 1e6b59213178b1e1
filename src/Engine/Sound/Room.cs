namespace Engine.Sound;

/// <summary>The echoes of a small room: a few loops of different length, blurred, different for each ear.</summary>
internal sealed class Room
{
    /// <summary>Seconds until the last echo has died away.</summary>
    public const float Tail = 0.6f;

    private readonly Ear left = new(0);
    private readonly Ear right = new(23);

    public void Add(ReadOnlySpan<float> heard, Span<float> leftOut, Span<float> rightOut)
    {
        left.Add(heard, leftOut);
        right.Add(heard, rightOut);
    }

    private sealed class Ear(int shift)
    {
        private readonly Loop[] loops = [new(1116 + shift), new(1277 + shift), new(1422 + shift), new(1617 + shift)];
        private readonly Loop[] blurs = [new(556 + shift), new(225 + shift)];

        public void Add(ReadOnlySpan<float> heard, Span<float> output)
        {
            for (var i = 0; i < heard.Length; i++)
            {
                var sum = 0f;
                foreach (var loop in loops) sum += loop.Echo(heard[i]);
                foreach (var blur in blurs) sum = blur.Blur(sum);
                output[i] += sum * 0.25f;
            }
        }
    }

    private sealed class Loop(int length)
    {
        private readonly float[] line = new float[length];
        private int at;
        private float dull;

        public float Echo(float input)
        {
            var echo = line[at];
            dull += (echo - dull) * 0.7f;
            Put(input + dull * 0.72f);
            return echo;
        }

        public float Blur(float input)
        {
            var echo = line[at];
            Put(input + echo * 0.5f);
            return echo - input * 0.5f;
        }

        private void Put(float value)
        {
            line[at] = value;
            if (++at == line.Length) at = 0;
        }
    }
}
