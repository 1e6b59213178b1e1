namespace Engine.Sound;

internal enum Wave { Sine, Triangle, Square, Saw, Bell, Pluck, Noise }

internal enum Pass { All, Low, High, Band }

/// <summary>A line of a recipe: a wave with its pitch, its volume over time, and a filter.</summary>
internal sealed class Tone
{
    public Wave Wave { get; private init; }

    /// <summary>Seconds from the start of the sound to the start of this tone.</summary>
    public float StartSeconds { get; private set; }

    public float Level { get; private set; } = 1;

    public Slide Pitch { get; private set; } = new(440, 440, 0);

    /// <summary>Seconds until the tone has its full level.</summary>
    public float Attack { get; private set; } = 0.001f;

    /// <summary>Seconds at full level. In music, a tone with such a time lasts as long as its note.</summary>
    public float Hold { get; private set; }

    /// <summary>Seconds until the tone has faded.</summary>
    public float Decay { get; private set; } = 0.1f;

    public Pass Pass { get; private set; }

    public Slide Cutoff { get; private set; }

    /// <summary>Resonance of the filter at its cutoff frequency.</summary>
    public float Resonance { get; private set; } = 0.7f;

    /// <summary>Frequency of a bell's overtone as a multiple of its pitch.</summary>
    public float OvertoneRatio { get; private set; } = 3.5f;

    public float OvertoneStrength { get; private set; } = 1.5f;

    /// <summary>How far the pitch swings, as a share of it.</summary>
    public float Vibrato { get; private set; }

    /// <summary>How many times a second the level falls to 0 and rises again.</summary>
    public float Flutter { get; private set; }

    /// <summary>Above 0 the wave is distorted, which makes it rough.</summary>
    public float Drive { get; private set; }

    /// <summary>Seconds from the start of the sound to the end of this tone, if it is held for this many seconds.</summary>
    public float End(float hold) => StartSeconds + Attack + hold + Decay;

    public static Tone Read(string wave, SoundLine line)
    {
        if (!Enum.TryParse<Wave>(wave, true, out var kind) || char.IsDigit(wave[0]))
            throw line.Error($"\"{wave}\" is neither a wave nor a setting");
        var tone = new Tone { Wave = kind };
        while (!line.AtEnd)
            tone.ReadProperty(line.ReadWord(), line);
        return tone;
    }

    private void ReadProperty(string name, SoundLine line)
    {
        switch (name)
        {
            case "at":
                StartSeconds = line.ReadNumber(0, 10);
                break;
            case "level":
                Level = line.ReadNumber(0, 10);
                break;
            case "pitch":
                Pitch = Slide.Read(line);
                break;
            case "attack":
                Attack = line.ReadNumber(0, 10);
                break;
            case "hold":
                Hold = line.ReadNumber(0, 10);
                break;
            case "decay":
                Decay = line.ReadNumber(0.001f, 10);
                break;
            case "low":
                Filter(Pass.Low, line);
                break;
            case "high":
                Filter(Pass.High, line);
                break;
            case "band":
                Filter(Pass.Band, line);
                break;
            case "sharp":
                Resonance = line.ReadNumber(0.3f, 30);
                break;
            case "ratio":
                OvertoneRatio = line.ReadNumber(0.1f, 20);
                break;
            case "ring":
                OvertoneStrength = line.ReadNumber(0, 20);
                break;
            case "vibrato":
                Vibrato = line.ReadNumber(0, 0.5f);
                break;
            case "flutter":
                Flutter = line.ReadNumber(0, 200);
                break;
            case "drive":
                Drive = line.ReadNumber(0, 20);
                break;
            default:
                throw line.Error($"a tone has no \"{name}\"");
        }
    }

    private void Filter(Pass pass, SoundLine line)
    {
        if (Pass != Pass.All)
            throw line.Error("a tone has one filter: low, high or band");
        Pass = pass;
        Cutoff = Slide.Read(line);
    }
}
