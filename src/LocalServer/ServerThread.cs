using System.Collections.Concurrent;

namespace LocalServer;

/// <summary>
/// The server's own thread, which runs one request after the other. The server's state needs no locks, and
/// <see cref="AppSettings"/> has values of its own on this thread.
/// </summary>
internal sealed class ServerThread
{
    private readonly BlockingCollection<Action> queue = [];
    private readonly Thread thread;

    public ServerThread()
    {
        thread = new Thread(RunQueue) { Name = "Local server", IsBackground = true };
        thread.Start();
    }

    public Task<T> Run<T>(Func<T> action)
    {
        var result = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        queue.Add(() =>
        {
            try
            {
                result.SetResult(action());
            }
            catch (Exception error)
            {
                result.SetException(error);
            }
        });
        return result.Task;
    }

    /// <summary>Runs what is queued, and then the last action. A second call does nothing.</summary>
    public void Stop(Action last)
    {
        if (!queue.IsAddingCompleted)
            _ = Run(() =>
            {
                last();
                return true;
            });
        queue.CompleteAdding();
        thread.Join();
    }

    private void RunQueue()
    {
        foreach (var action in queue.GetConsumingEnumerable())
            action();
    }
}
