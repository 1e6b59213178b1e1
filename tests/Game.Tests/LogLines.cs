using Engine;

namespace Game.Tests;

/// <summary>What the log says while this exists.</summary>
public sealed class LogLines : IDisposable
{
    public LogLines() => Log.Written += Add;

    public List<string> Lines { get; } = [];

    /// <summary>How many answers have come and been dealt with.</summary>
    public int Answers => Lines.Count(line => line.StartsWith("Log: Received: "));

    public void Dispose() => Log.Written -= Add;

    private void Add(LogKind kind, string message, string stack) => Lines.Add($"{kind}: {message}");
}
