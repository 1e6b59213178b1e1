using System.Collections.Concurrent;

namespace Engine;

/// <summary>Brings what ends on other threads (answers, loads) back to the main thread, once a frame.</summary>
public sealed class MainThread : SynchronizationContext
{
    private static readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> Queue = new();
    private static readonly MainThread Context = new();

    /// <summary>Makes the calling thread the main thread.</summary>
    public static void Enter() => SetSynchronizationContext(Context);

    /// <summary>Runs an action on the main thread in the next frame; may be called from any thread.</summary>
    public static void Run(Action action) => Queue.Enqueue((static state => ((Action)state!)(), action));

    public override void Post(SendOrPostCallback d, object? state) => Queue.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state) => d(state);

    public override SynchronizationContext CreateCopy() => this;

    internal static void Work()
    {
        for (var count = Queue.Count; count > 0 && Queue.TryDequeue(out var item); count--)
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
}
