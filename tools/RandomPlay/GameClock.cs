using Engine;
using LocalServer;

namespace RandomPlay;

/// <summary>The time of game and server. It passes with the game's frames, and can be put forward.</summary>
internal sealed class GameClock(DateTimeOffset begin) : TimeProvider
{
    /// <summary>The player comes back so many seconds before the end of a day or season, to be there when it ends.</summary>
    private const int SecondsBeforeEnd = 20;

    private double skippedSeconds;

    private int Now => (int)GetUtcNow().ToUnixTimeSeconds();

    public override DateTimeOffset GetUtcNow() => begin.AddSeconds(Time.Real + skippedSeconds);

    /// <param name="what">A number of seconds, or "day" or "season" for shortly before its end.</param>
    public void Skip(string what) => skippedSeconds += what switch
    {
        "day" => Days.SecondsLeft(Now) - SecondsBeforeEnd,
        "season" => Seasons.SecondsLeft(Now) - SecondsBeforeEnd,
        _ => double.Parse(what),
    };
}
