namespace Engine;

/// <summary>
/// Awaited steps of a component. They end when it is hidden or destroyed, or by <see cref="Stop"/>. The waiting code then gets
/// an <see cref="OperationCanceledException"/>, so that its <c>finally</c> blocks run.
/// </summary>
public sealed class Steps
{
    internal Steps() { }

    public bool IsStopped { get; private set; }

    /// <summary>True once the work is finished or has been stopped.</summary>
    public bool HasEnded { get; private set; }

    public void Stop() => IsStopped = true;

    /// <summary>In game time, which stands still while <see cref="Time.Scale"/> is 0.</summary>
    public Wait Seconds(double seconds) => new(this, Phase.Frame, Time.Now + seconds);

    public Wait RealSeconds(double seconds) => new(this, Phase.Frame, Time.Real + seconds, isRealTime: true);

    public Wait NextFrame() => new(this, Phase.Frame);

    public Wait FrameEnd() => new(this, Phase.FrameEnd);

    public Wait NextFixedStep() => new(this, Phase.Fixed);

    /// <summary>Waits for a task, such as an answer or a file. Throws if the steps have been stopped meanwhile.</summary>
    public async Task<T> WaitFor<T>(Task<T> task)
    {
        var result = await task;
        return IsStopped ? throw new OperationCanceledException() : result;
    }

    public async Task WaitFor(Task task)
    {
        await task;
        if (IsStopped)
            throw new OperationCanceledException();
    }

    internal async void Run(Func<Steps, Task> work)
    {
        try
        {
            await work(this);
        }
        catch (OperationCanceledException) when (IsStopped)
        {
            // The steps were stopped, so nothing is left to do.
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
        HasEnded = true;
    }

    /// <summary>Ends steps that were never started.</summary>
    internal void End() => IsStopped = HasEnded = true;
}
