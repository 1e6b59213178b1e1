namespace RandomPlay;

/// <summary>Collects the log's warnings and errors.</summary>
internal sealed class LogErrors : IDisposable
{
    private readonly Lock door = new();
    private List<Finding> errors = [];

    public LogErrors() => Log.Written += Add;

    /// <summary>Returns those since the last call.</summary>
    public List<Finding> Take()
    {
        lock (door)
        {
            var taken = errors;
            errors = [];
            return taken;
        }
    }

    public void Dispose() => Log.Written -= Add;

    private void Add(LogKind kind, string message, string stack)
    {
        // Links can't be opened on a machine without a browser.
        if (kind == LogKind.Log || message.StartsWith("no browser"))
            return;
        lock (door)
            errors.Add(new("error", $"{message.Split('\n')[0]} {stack.Split('\n')[0].Trim()}", $"{message}\n{stack}"));
    }
}
