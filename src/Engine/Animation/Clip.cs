namespace Engine.Animation;

internal enum ClipEnd { Return, Loop, Stay }

/// <summary>An animation from a clip file (see <see cref="ClipReader"/>).</summary>
internal sealed record Clip(string Name)
{
    internal readonly record struct Track(int Part, Channel Channel, Curve Curve, float Delay);

    internal readonly record struct Cue(float Time, ClipEvent Event);

    /// <summary>A number of the animator and the value that it must have.</summary>
    internal readonly record struct Condition(string Number, float Value);

    /// <summary>In seconds, with the repeated section played once.</summary>
    public float Length { get; init; }

    public ClipEnd End { get; init; }

    /// <summary>Seconds of the transition from the previous clip.</summary>
    public float Fade { get; init; } = 0.08f;

    public string Layer { get; init; } = "";

    /// <summary>
    /// Triggers that start the clip; "hit_*" stands for all that begin with "hit_". If empty, the clip's name is its trigger.
    /// </summary>
    public string[] Triggers { get; init; } = [];

    public Condition[] Conditions { get; init; } = [];

    public Track[] Tracks { get; init; } = [];

    /// <summary>Taken from another file: parts that this figure lacks, such as a tail, are ignored.</summary>
    public bool Shared { get; init; }

    /// <summary>Sorted by time.</summary>
    public Cue[] Cues { get; init; } = [];

    /// <summary>The section that is played once for each hit after the first, and so left out for a single hit.</summary>
    public (float From, float To) Repeat { get; init; }

    /// <summary>Speed of the curves; below 0 they run backwards.</summary>
    public float Speed { get; init; } = 1;

    /// <summary>Played while its conditions hold and no triggered clip runs.</summary>
    public bool IsIdle => End == ClipEnd.Loop && Triggers.Length == 0;

    /// <summary>How well the clip matches a trigger: 0 for not at all; the more letters match, the higher.</summary>
    public int Match(string trigger)
    {
        if (IsIdle)
            return 0;
        if (Triggers.Length == 0)
            return trigger == Name ? int.MaxValue : 0;
        var best = 0;
        foreach (var own in Triggers)
        {
            if (own == trigger)
                return int.MaxValue;
            if (own[^1] == '*' && trigger.AsSpan().StartsWith(own.AsSpan(0, own.Length - 1)))
                best = Math.Max(best, own.Length);
        }
        return best;
    }

    /// <summary>The time in the curves, which are stored as written, for a time in the clip.</summary>
    public float ToCurveTime(float time) => Speed < 0 ? (time - Length) * Speed : time * Speed;
}
