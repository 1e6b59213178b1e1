namespace Rules;

/// <summary>The server's days, counted from 1970. They start at midnight UTC.</summary>
public static class Days
{
    public const int Seconds = 24 * 60 * 60;

    public static int Of(int now) => now / Seconds;

    /// <summary>Seconds until the next day.</summary>
    public static int SecondsLeft(int now) => Seconds - now % Seconds;
}
