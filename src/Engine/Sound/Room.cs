namespace Engine.Sound;

/// <summary>
/// The echoes of a small room, made by a few delays of different lengths, blurred, and different for each ear.
/// </summary>
internal sealed class Room
{
    /// <summary>Seconds until the last echo has faded.</summary>
    public const float EchoSeconds = 0.6f;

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
        private readonly float[] sum = new float[Voice.BlockSize];

        public void Add(ReadOnlySpan<float> heard, Span<float> output)
        {
            Array.Clear(sum);
            foreach (var loop in loops)
                loop.AddEcho(heard, sum);
            foreach (var blur in blurs)
                blur.Blur(sum);
            for (var i = 0; i < sum.Length; i++)
                output[i] += sum[i] * 0.25f;
        }
    }

    private sealed class Loop(int length)
    {
        private readonly float[] line = new float[length];
        private int at;
        private float filtered;

        public void AddEcho(ReadOnlySpan<float> input, Span<float> output)
        {
            for (var i = 0; i < input.Length; i++)
            {
                var echo = line[at];
                output[i] += echo;
                filtered += (echo - filtered) * 0.7f;
                line[at] = input[i] + filtered * 0.72f;
                if (++at == line.Length)
                    at = 0;
            }
        }

        public void Blur(Span<float> sound)
        {
            for (var i = 0; i < sound.Length; i++)
            {
                var echo = line[at];
                line[at] = sound[i] + echo * 0.5f;
                sound[i] = echo - sound[i] * 0.5f;
                if (++at == line.Length)
                    at = 0;
            }
        }
    }
}
