namespace LocalServer;

/// <summary>Something that somebody works at for a while, and that waits until the player fetches it.</summary>
internal abstract class Job
{
    public bool Runs;
    public int Begun;
    public int Seconds;

    public string State => Runs ? "inprogress" : "idle";

    public void Start(int seconds, int now) => (Runs, Begun, Seconds) = (true, now, seconds);

    /// <summary>Refuses the request if there is nothing to fetch yet.</summary>
    public void Finish(int now)
    {
        if (!Runs || SecondsLeft(now) > 0)
            throw new Refused(Code.Senseless, "nothing is done yet");
        Runs = false;
    }

    /// <summary>Once the computer's clock has been put back, the work begins now.</summary>
    public void ClampTimes(int now) => Begun = Math.Min(Begun, now);

    /// <summary>Seconds until it is done.</summary>
    public int SecondsLeft(int now) => Runs ? Math.Max(0, Begun + Seconds - now) : 0;

    /// <summary>The same for the red dots: -1 for none. A dot comes on when its time is over, so what is done has a last second.</summary>
    public int RedDotSeconds(int now) => Runs ? Math.Max(1, SecondsLeft(now)) : -1;
}
