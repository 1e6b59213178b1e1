using System.Runtime.CompilerServices;

namespace Engine;

internal enum Phase { Frame, Fixed, FrameEnd }

/// <summary>
/// Something to await on the main thread: <c>await Wait.Seconds(2)</c>. Waits made through <see cref="Steps"/>
/// end with their object; these go on until the program ends.
/// </summary>
public readonly struct Wait : INotifyCompletion
{
    private readonly Steps? owner;
    private readonly Phase phase;
    private readonly double due;
    private readonly bool real;

    internal Wait(Steps? owner, Phase phase, double due = double.NegativeInfinity, bool real = false)
    {
        this.owner = owner;
        this.phase = phase;
        this.due = due;
        this.real = real;
    }

    /// <summary>Game time: stands still while the game is paused.</summary>
    public static Wait Seconds(double seconds) => new(null, Phase.Frame, Time.Now + seconds);

    public static Wait RealSeconds(double seconds) => new(null, Phase.Frame, Time.Real + seconds, real: true);

    public static Wait NextFrame() => new(null, Phase.Frame);

    public static Wait FrameEnd() => new(null, Phase.FrameEnd);

    public static Wait NextFixedStep() => new(null, Phase.Fixed);

    public Wait GetAwaiter() => this;

    public bool IsCompleted => false;

    public void OnCompleted(Action continuation) => Waiting.Add(phase, new Waiting.Entry(continuation, owner, due, real));

    public void GetResult()
    {
        if (owner is { Stopped: true }) throw new OperationCanceledException();
    }
}
