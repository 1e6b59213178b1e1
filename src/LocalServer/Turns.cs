using System.Collections.Concurrent;

namespace LocalServer;

/// <summary>
/// The server's own thread, which runs one request after the other. The server's state needs no locks, and
/// <see cref="AppSettings"/> has values of its own on this thread.
/// </summary>
internal sealed class Turns
{
    private readonly BlockingCollection<Action> waiting = [];
    private readonly Thread thread;

    public Turns()
    {
        thread = new Thread(Work) { Name = "Local server", IsBackground = true };
        thread.Start();
    }

    public Task<T> Take<T>(Func<T> turn)
    {
        var ended = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        waiting.Add(() =>
        {
            try
            {
                ended.SetResult(turn());
            }
            catch (Exception error)
            {
                ended.SetException(error);
            }
        });
        return ended.Task;
    }

    public void End()
    {
        waiting.CompleteAdding();
        thread.Join();
    }

    private void Work()
    {
        foreach (var turn in waiting.GetConsumingEnumerable())
            turn();
    }
}
