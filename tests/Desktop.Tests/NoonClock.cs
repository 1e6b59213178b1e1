using System.Diagnostics;

namespace Desktop.Tests;

/// <summary>Begins at noon on a Tuesday, whenever a test runs: no weekend's offer opens, and no day ends meanwhile.</summary>
/// <param name="seconds">What has passed since some moment; without it, real seconds.</param>
internal sealed class NoonClock(Func<double>? seconds = null) : TimeProvider
{
    /// <summary>When each test begins, in seconds since 1970.</summary>
    public static int Noon { get; } = (int)new DateTimeOffset(2027, 1, 5, 12, 0, 0, default).ToUnixTimeSeconds();

    private static readonly Func<double> Real = static () => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    private readonly Func<double> seconds = seconds ?? Real;
    private readonly double begin = (seconds ?? Real)();

    public override DateTimeOffset GetUtcNow() => DateTimeOffset.FromUnixTimeSeconds(Noon).AddSeconds(seconds() - begin);
}
