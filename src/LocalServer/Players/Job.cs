namespace LocalServer;

/// <summary>Work that takes time, such as crafting an item. The player collects its result.</summary>
internal abstract class Job
{
    /// <summary>True until the result is collected.</summary>
    public bool Runs;

    public int Begun;
    public int Seconds;

    public string State => Runs ? "inprogress" : "idle";

    /// <summary>Refuses the request if the last result isn't collected.</summary>
    public void RequireIdle()
    {
        if (Runs)
            throw new Refused(ErrorCode.InvalidRequest, "the result of the last job isn't collected");
    }

    public void Start(int seconds, int now)
    {
        Runs = true;
        Begun = now;
        Seconds = seconds;
    }

    /// <summary>Ends the job, so that its result can be given. Refuses the request if there is no job or it isn't done.</summary>
    public void Finish(int now)
    {
        if (!Runs || SecondsLeft(now) > 0)
            throw new Refused(ErrorCode.InvalidRequest, "there is no finished job");
        Runs = false;
    }

    /// <summary>Lets the job start now if the clock was put back: see <see cref="Player.ClampTimes"/>.</summary>
    public void ClampTimes(int now) => Begun = Math.Min(Begun, now);

    /// <summary>0 without a job.</summary>
    public int SecondsLeft(int now) => Runs ? Math.Max(0, Begun + Seconds - now) : 0;

    /// <summary>
    /// Seconds until the game lights a red dot; -1 without a job. It is at least 1, as the game lights it only when a time runs
    /// out.
    /// </summary>
    public int RedDotSeconds(int now) => Runs ? Math.Max(1, SecondsLeft(now)) : -1;
}
