using System.Diagnostics;

/// <summary>
/// A clock that starts at noon on a Tuesday, whenever the test runs. So no weekend offer is open, and no day ends during the
/// test.
/// </summary>
/// <param name="seconds">Returns the seconds since any fixed moment. If null, real time is used.</param>
internal sealed class NoonClock(Func<double>? seconds = null) : TimeProvider
{
    /// <summary>The time at which each test starts, in seconds since 1970.</summary>
    public static int Noon { get; } = (int)new DateTimeOffset(2027, 1, 5, 12, 0, 0, default).ToUnixTimeSeconds();

    private static readonly Func<double> Real = static () => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    private readonly Func<double> seconds = seconds ?? Real;
    private readonly double begin = (seconds ?? Real)();

    public override DateTimeOffset GetUtcNow() => DateTimeOffset.FromUnixTimeSeconds(Noon).AddSeconds(seconds() - begin);
}
