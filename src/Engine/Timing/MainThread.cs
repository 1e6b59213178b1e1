using System.Collections.Concurrent;
using System.Diagnostics;

namespace Engine;

/// <summary>Brings what ends on other threads (answers, loads) back to the main thread, once a frame.</summary>
public sealed class MainThread : SynchronizationContext
{
    private static MainThread current = new();

    private readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> queue = new();

    static MainThread() => TaskScheduler.UnobservedTaskException += static (_, failed) =>
    {
        var error = failed.Exception.GetBaseException();
        if (IsOurs(error)) Run(() => Log.Exception(error));
    };

    /// <summary>Makes the calling thread the main thread.</summary>
    public static void Enter() => SetSynchronizationContext(current);

    /// <summary>Runs an action on the main thread in the next frame; may be called from any thread.</summary>
    public static void Run(Action action) => current.queue.Enqueue((static state => ((Action)state!)(), action));

    public override void Post(SendOrPostCallback d, object? state) => queue.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state) => d(state);

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>What is still under way comes back to nobody. For tests.</summary>
    internal static void Reset()
    {
        current = new MainThread();
        Enter();
    }

    internal static void Work()
    {
        var queue = current.queue;
        for (var count = queue.Count; count > 0 && queue.TryDequeue(out var item); count--)
        {
            try
            {
                item.Work(item.State);
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }

    /// <summary>What fails in a task that nobody waits for would get lost; the runtime's own network code has such tasks by design.</summary>
    private static bool IsOurs(Exception error) =>
        new StackTrace(error).GetFrames().Any(frame => frame.GetMethod()?.DeclaringType?.Assembly.GetName().Name?.StartsWith("System.") == false);
}
