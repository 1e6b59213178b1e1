using System.Diagnostics;

namespace Engine;

/// <summary>
/// Runs the game's first frames on a thread of its own, without drawing them, while the window opens. So the game gets its
/// first answers meanwhile, and most players never see it load. Until <see cref="End"/> has returned, no other thread may use
/// the game.
/// </summary>
/// <param name="start">Starts the game.</param>
/// <param name="isReady">True once there is more to see than a loading screen.</param>
public sealed class HeadStart(Action start, Func<bool> isReady)
{
    /// <summary>Time since the start after which the window no longer waits for <c>isReady</c>.</summary>
    private static readonly TimeSpan MaxWait = TimeSpan.FromSeconds(0.6);

    private readonly long startTime = Stopwatch.GetTimestamp();
    private Task? frames;
    private volatile bool isWindowOpen;

    internal void Begin() => frames = Task.Factory.StartNew(Run, TaskCreationOptions.LongRunning);

    /// <summary>Passes the game to the calling thread. Throws the exceptions of the first frames.</summary>
    internal void End()
    {
        isWindowOpen = true;
        frames!.GetAwaiter().GetResult();
    }

    private void Run()
    {
        MainThread.Enter();
        start();
        var last = startTime;
        while (!isWindowOpen || IsWorthWaiting())
        {
            var now = Stopwatch.GetTimestamp();
            GameLoop.Frame(Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
            Thread.Sleep(1);
        }

        bool IsWorthWaiting() => !isReady() && Stopwatch.GetElapsedTime(startTime) < MaxWait;
    }
}
