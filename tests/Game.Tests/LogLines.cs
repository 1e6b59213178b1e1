namespace Game.Tests;

/// <summary>Collects the log's lines while it exists.</summary>
public sealed class LogLines : IDisposable
{
    public LogLines() => Log.Written += Add;

    public List<string> Lines { get; } = [];

    /// <summary>Number of answers received and handled.</summary>
    public int Answers => Lines.Count(line => line.StartsWith("Log: Received: "));

    public void Dispose() => Log.Written -= Add;

    private void Add(LogKind kind, string message, string stack) => Lines.Add($"{kind}: {message}");
}
