namespace Client;

/// <summary>
/// A countdown. The server sends the seconds that are left, and the record keeps the time of its arrival, in seconds since the
/// game started.
/// </summary>
public readonly record struct Countdown(int Seconds, float Since)
{
    public static Countdown FromNow(int seconds) => new(seconds, (float)Time.Real);

    public float Passed => (float)Time.Real - Since;

    /// <summary>Whole seconds left, negative after the end.</summary>
    public int Left => Seconds - (int)Passed;

    public bool IsOver => Passed >= Seconds;
}
