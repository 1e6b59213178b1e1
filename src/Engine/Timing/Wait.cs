using System.Runtime.CompilerServices;

namespace Engine;

internal enum Phase { Frame, Fixed, FrameEnd }

/// <summary>
/// Something to await on the main thread. Waits made by <see cref="Steps"/> end with their component, others don't.
/// </summary>
public readonly struct Wait : INotifyCompletion
{
    private readonly Steps? owner;
    private readonly Phase phase;
    private readonly double resumeTime;
    private readonly bool isRealTime;

    internal Wait(Steps? owner, Phase phase, double resumeTime = double.NegativeInfinity, bool isRealTime = false)
    {
        this.owner = owner;
        this.phase = phase;
        this.resumeTime = resumeTime;
        this.isRealTime = isRealTime;
    }

    public static Wait NextFrame() => new(null, Phase.Frame);

    public Wait GetAwaiter() => this;

    public bool IsCompleted => false;

    public void OnCompleted(Action continuation) =>
        Waiting.Add(phase, new Waiting.Entry(continuation, owner, resumeTime, isRealTime));

    public void GetResult()
    {
        if (owner is { IsStopped: true })
            throw new OperationCanceledException();
    }
}
