using System.Diagnostics;

namespace Engine;

/// <summary>
/// The game's first frames, unseen and on a thread of their own, while the window opens: what the game asks for at its
/// start comes meanwhile, and most players never see it load. Until the end nobody else may touch the game.
/// </summary>
/// <param name="start">Begins the game.</param>
/// <param name="hasBegun">Whether there is more to be seen than that the game loads.</param>
public sealed class HeadStart(Action start, Func<bool> hasBegun)
{
    /// <summary>Who has waited for so long is shown what there is.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(0.6);

    private readonly long began = Stopwatch.GetTimestamp();
    private Task? frames;
    private volatile bool isWindowOpen;

    internal void Begin() => frames = Task.Factory.StartNew(Run, TaskCreationOptions.LongRunning);

    /// <summary>Leaves the game to the calling thread. What has failed meanwhile fails here.</summary>
    internal void End()
    {
        isWindowOpen = true;
        frames!.GetAwaiter().GetResult();
    }

    private void Run()
    {
        MainThread.Enter();
        start();
        for (var last = began; !isWindowOpen || (!hasBegun() && Stopwatch.GetElapsedTime(began) < Patience); Thread.Sleep(1))
        {
            var now = Stopwatch.GetTimestamp();
            GameLoop.Frame(Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
        }
    }
}
