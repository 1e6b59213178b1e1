namespace Engine.Tests.Sound;

/// <summary>Loudness of a sound as people hear it, in LUFS, during its loudest 0.4 seconds (ITU-R BS.1770).</summary>
internal static class Loudness
{
    private const int Window = 44100 * 4 / 10;

    public static double Of(short[] samples)
    {
        var energy = new double[samples.Length / 2 + Window];
        for (var channel = 0; channel < 2; channel++)
        {
            // People hear high notes louder than low ones.
            var (treble, bass) = (new Filter(1.5308, -2.6510, 1.1691, -1.6637, 0.7126), new Filter(1, -2, 1, -1.9892, 0.9892));
            for (var i = channel; i < samples.Length; i += 2)
            {
                var heard = bass.Next(treble.Next(samples[i] / 32768.0));
                energy[i / 2 + Window] += heard * heard;
            }
        }
        var (sum, most) = (0.0, 0.0);
        for (var i = Window; i < energy.Length; i++)
        {
            sum += energy[i] - energy[i - Window];
            most = Math.Max(most, sum);
        }
        return -0.691 + 10 * Math.Log10(most / Window);
    }

    private sealed class Filter(double b0, double b1, double b2, double a1, double a2)
    {
        private double held1, held2;

        public double Next(double x)
        {
            var y = b0 * x + held1;
            held1 = b1 * x - a1 * y + held2;
            held2 = b2 * x - a2 * y;
            return y;
        }
    }
}
