namespace Game;

/// <summary>
/// Time that runs out. The server sends the seconds left, and the record that brings them keeps the moment of its arrival,
/// in seconds since start-up.
/// </summary>
public readonly record struct Countdown(int Seconds, float Since)
{
    public static Countdown FromNow(int seconds) => new(seconds, (float)Time.Real);

    public float Passed => (float)Time.Real - Since;

    /// <summary>Whole seconds, below 0 once it is over.</summary>
    public int Left => Seconds - (int)Passed;

    public bool IsOver => Passed >= Seconds;
}
