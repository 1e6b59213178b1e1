namespace Engine.Sound;

/// <summary>
/// A frequency in Hz that may change: "400", "400 to 90" (over the whole tone) or "400 to 90 in 0.05" (seconds).
/// </summary>
internal readonly record struct Slide(float From, float To, float Seconds)
{
    public static Slide Read(SoundLine line)
    {
        var from = line.ReadNumber(10, 20000);
        var to = line.TrySkip("to") ? line.ReadNumber(10, 20000) : from;
        return new Slide(from, to, line.TrySkip("in") ? line.ReadNumber(0.001f, 20) : 0);
    }

    public float At(float seconds, float wholeTone)
    {
        if (From == To)
            return From;
        var done = Math.Clamp(seconds / (Seconds > 0 ? Seconds : wholeTone), 0, 1);
        return From * MathF.Pow(To / From, done);
    }
}
