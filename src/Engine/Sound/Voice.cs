namespace Engine.Sound;

/// <summary>A tone while it plays. Pitch, level and filter change only from one block of samples to the next.</summary>
internal sealed class Voice
{
    public const int BlockSize = 64;
    private const float BlockSeconds = (float)BlockSize / SoundClip.Rate;

    /// <summary>Lowest frequency of a plucked string, in Hz.</summary>
    private const float MinPluckFrequency = 30;

    private readonly float[] wave = new float[BlockSize];
    private Tone tone = null!;
    private float pitch, hold, left, right;
    private float seconds, level;
    private float phase, overtone;
    private uint noise = 0x9E3779B9;
    private float filter1, filter2;
    private float[] pluckedString = [];
    private int stringLength, stringAt;
    private float stringTune, stringLast, stringOut;

    /// <param name="pitch">Factor on the tone's frequency.</param>
    /// <param name="hold">Seconds at full level.</param>
    public void Start(Tone tone, float pitch, float hold, float left, float right)
    {
        this.tone = tone;
        this.pitch = pitch;
        this.hold = hold;
        this.left = left * tone.Level;
        this.right = right * tone.Level;
        seconds = -tone.StartSeconds;
        level = tone.Attack > 0 ? 0 : 1;
        phase = overtone = filter1 = filter2 = 0;
        if (tone.Wave == Wave.Pluck)
            Pluck(Math.Max(MinPluckFrequency, tone.Pitch.From * pitch));
    }

    /// <summary>Adds the next block to both channels. Returns false once the tone has ended.</summary>
    public bool Add(Span<float> leftOut, Span<float> rightOut)
    {
        if (seconds + BlockSeconds <= 0)
        {
            seconds += BlockSeconds;
            return true;
        }
        var length = tone.Attack + hold + tone.Decay;
        Fill(tone.Pitch.At(seconds, length) * pitch * VibratoFactor() / SoundClip.Rate);
        if (tone.Pass != Pass.All)
            Filter(tone.Cutoff.At(seconds, length) * pitch);
        if (tone.Drive > 0)
            Drive();

        seconds += BlockSeconds;
        var next = LevelAt(seconds);
        var (atLeft, atRight) = (level * left, level * right);
        var (changeLeft, changeRight) = ((next - level) * left / BlockSize, (next - level) * right / BlockSize);
        for (var i = 0; i < wave.Length; i++)
        {
            var sample = wave[i];
            leftOut[i] += sample * atLeft;
            rightOut[i] += sample * atRight;
            atLeft += changeLeft;
            atRight += changeRight;
        }
        level = next;
        return seconds < length;
    }

    private float LevelAt(float time)
    {
        const float silence = 0.001f;
        float result;
        if (time < tone.Attack)
        {
            result = time / tone.Attack;
        }
        else if (time < tone.Attack + hold)
        {
            result = 1;
        }
        else
        {
            var faded = MathF.Pow(silence, (time - tone.Attack - hold) / tone.Decay);
            result = Math.Max(0, faded - silence);
        }
        return tone.Flutter > 0 ? result * (0.5f - 0.5f * MathF.Cos(time * tone.Flutter * MathF.Tau)) : result;
    }

    /// <summary>As musicians do, a note starts straight and gets its vibrato only if it lasts.</summary>
    private float VibratoFactor() => tone.Vibrato == 0
        ? 1
        : 1 + tone.Vibrato * Math.Clamp(seconds * 4 - 0.5f, 0, 1) * MathF.Sin(seconds * 5.5f * MathF.Tau);

    private void Fill(float step)
    {
        step = Math.Min(step, 0.45f);
        switch (tone.Wave)
        {
            case Wave.Sine:
                for (var i = 0; i < BlockSize; i++)
                    wave[i] = MathF.Sin(AdvancePhase(step) * MathF.Tau);
                break;
            case Wave.Triangle:
                for (var i = 0; i < BlockSize; i++)
                    wave[i] = 4 * MathF.Abs((AdvancePhase(step) + 0.75f) % 1 - 0.5f) - 1;
                break;
            case Wave.Square:
                for (var i = 0; i < BlockSize; i++)
                {
                    var at = AdvancePhase(step);
                    wave[i] = (at < 0.5f ? 1 : -1) + Smooth(at, step) - Smooth((at + 0.5f) % 1, step);
                }
                break;
            case Wave.Saw:
                for (var i = 0; i < BlockSize; i++)
                {
                    var at = AdvancePhase(step);
                    wave[i] = 1 - 2 * at + Smooth(at, step);
                }
                break;
            case Wave.Bell:
                var ring = tone.OvertoneStrength * level;
                for (var i = 0; i < BlockSize; i++)
                {
                    overtone = (overtone + step * tone.OvertoneRatio) % 1;
                    wave[i] = MathF.Sin(AdvancePhase(step) * MathF.Tau + ring * MathF.Sin(overtone * MathF.Tau));
                }
                break;
            case Wave.Pluck:
                for (var i = 0; i < BlockSize; i++)
                    wave[i] = NextStringSample();
                break;
            case Wave.Noise:
                for (var i = 0; i < BlockSize; i++)
                    wave[i] = Noise();
                break;
        }
    }

    private float AdvancePhase(float step)
    {
        var at = phase;
        phase += step;
        if (phase >= 1)
            phase -= 1;
        return at;
    }

    /// <summary>Rounds off the jumps of a square or saw wave, which would otherwise add false high tones.</summary>
    private static float Smooth(float at, float step)
    {
        if (at < step)
        {
            at /= step;
            return at + at - at * at - 1;
        }
        if (at > 1 - step)
        {
            at = (at - 1) / step;
            return at * at + at + at + 1;
        }
        return 0;
    }

    private float Noise()
    {
        noise ^= noise << 13;
        noise ^= noise >> 17;
        noise ^= noise << 5;
        return (int)noise / (float)int.MaxValue;
    }

    /// <summary>Starts a plucked string: a short loop of noise that is smoothed each time it repeats.</summary>
    private void Pluck(float frequency)
    {
        if (pluckedString.Length == 0)
            pluckedString = new float[(int)(SoundClip.Rate / MinPluckFrequency) + 2];
        var loop = SoundClip.Rate / frequency + 0.5f;
        stringLength = Math.Max(2, (int)(loop - 0.1f));
        var rest = loop - stringLength;
        stringTune = (1 - rest) / (1 + rest);
        stringAt = 0;
        stringLast = stringOut = 0;
        var smoothed = 0f;
        var mean = 0f;
        for (var i = 0; i < stringLength; i++)
        {
            smoothed += (Noise() - smoothed) * 0.5f;
            pluckedString[i] = smoothed * 1.6f;
            mean += pluckedString[i] / stringLength;
        }
        for (var i = 0; i < stringLength; i++)
            pluckedString[i] -= mean;
    }

    private float NextStringSample()
    {
        var at = stringAt;
        var following = at + 1 == stringLength ? 0 : at + 1;
        var sample = pluckedString[at];
        var averaged = 0.5f * (sample + pluckedString[following]);
        // Delays by the fraction of a sample that the loop, whose length is a whole number, leaves out. So high notes are in
        // tune.
        stringOut = stringTune * (averaged - stringOut) + stringLast;
        stringLast = averaged;
        pluckedString[at] = stringOut;
        stringAt = following;
        return sample;
    }

    private void Filter(float frequency)
    {
        var g = MathF.Tan(MathF.PI * Math.Clamp(frequency / SoundClip.Rate, 0.0005f, 0.45f));
        var k = 1 / tone.Resonance;
        var a1 = 1 / (1 + g * (g + k));
        var a2 = g * a1;
        var a3 = g * a2;
        var (ofInput, ofBand, ofLow) = tone.Pass switch
        {
            Pass.Low => (0f, 0f, 1f),
            Pass.Band => (0f, k, 0f),
            _ => (1f, -k, -1f),
        };
        var (held1, held2) = (filter1, filter2);
        foreach (ref var sample in wave.AsSpan())
        {
            var rest = sample - held2;
            var band = a1 * held1 + a2 * rest;
            var low = held2 + a2 * held1 + a3 * rest;
            held1 = 2 * band - held1;
            held2 = 2 * low - held2;
            sample = ofInput * sample + ofBand * band + ofLow * low;
        }
        (filter1, filter2) = (held1, held2);
    }

    private void Drive()
    {
        for (var i = 0; i < BlockSize; i++)
            wave[i] = MathF.Tanh(wave[i] * tone.Drive);
    }
}
