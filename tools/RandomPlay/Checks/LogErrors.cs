using System.Collections.Concurrent;

namespace RandomPlay;

/// <summary>Collects the log's warnings and errors.</summary>
internal sealed class LogErrors : IDisposable
{
    private readonly ConcurrentQueue<Finding> errors = new();

    public LogErrors() => Log.Written += Add;

    /// <summary>Returns those since the last call.</summary>
    public IEnumerable<Finding> Take()
    {
        while (errors.TryDequeue(out var error))
            yield return error;
    }

    public void Dispose() => Log.Written -= Add;

    private void Add(LogKind kind, string message, string stack)
    {
        // Links can't be opened on a machine without a browser.
        if (kind != LogKind.Log && !message.StartsWith("no browser"))
            errors.Enqueue(new("error", $"{message.Split('\n')[0]} {stack.Split('\n')[0].Trim()}", $"{message}\n{stack}"));
    }
}
