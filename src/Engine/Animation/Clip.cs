namespace Engine.Animation;

internal enum ClipEnd { Return, Loop, Stay }

/// <summary>One movement, read from a clip file (see <see cref="ClipReader"/>).</summary>
internal sealed record Clip(string Name)
{
    internal readonly record struct Track(int Part, Channel Channel, Curve Curve, float Delay);

    internal readonly record struct Cue(float Time, ClipEvent Event);

    /// <summary>A number of the animator that must have this value.</summary>
    internal readonly record struct Condition(string Number, float Value);

    /// <summary>Seconds as written, with the repeated section once.</summary>
    public float Length { get; init; }

    public ClipEnd End { get; init; }

    /// <summary>Seconds in which it takes over from what was played before.</summary>
    public float Fade { get; init; } = 0.08f;

    public string Layer { get; init; } = "";

    /// <summary>The triggers that start it; "hit_*" stands for all that begin so. Without any it is its own name.</summary>
    public string[] Triggers { get; init; } = [];

    public Condition[] Conditions { get; init; } = [];

    public Track[] Tracks { get; init; } = [];

    /// <summary>Taken over from another file: it may move parts that not every figure has, a tail or ears.</summary>
    public bool Shared { get; init; }

    /// <summary>In order of time.</summary>
    public Cue[] Cues { get; init; } = [];

    /// <summary>The section that is played for each hit after the first, and left out if there is but one.</summary>
    public (float From, float To) Repeat { get; init; }

    /// <summary>How much faster than written; below 0 it runs backwards.</summary>
    public float Speed { get; init; } = 1;

    /// <summary>Played as long as its conditions hold, whenever nothing else is.</summary>
    public bool Stands => End == ClipEnd.Loop && Triggers.Length == 0;

    /// <summary>How well it fits a trigger: 0 not at all, most for the very name.</summary>
    public int Fits(string trigger)
    {
        if (Stands) return 0;
        if (Triggers.Length == 0) return trigger == Name ? int.MaxValue : 0;
        var best = 0;
        foreach (var own in Triggers)
        {
            if (own == trigger) return int.MaxValue;
            if (own[^1] == '*' && trigger.AsSpan().StartsWith(own.AsSpan(0, own.Length - 1))) best = Math.Max(best, own.Length);
        }
        return best;
    }

    /// <summary>Where a moment of the clip lies in the curves as they were written.</summary>
    public float Written(float time) => Speed < 0 ? (time - Length) * Speed : time * Speed;
}
