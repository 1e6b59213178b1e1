using Engine;

namespace Game.Tests;

/// <summary>What the log says while this exists.</summary>
public sealed class LogLines : IDisposable
{
    public LogLines() => Log.Written += Add;

    public List<string> Lines { get; } = [];

    public void Dispose() => Log.Written -= Add;

    private void Add(LogKind kind, string message, string stack) => Lines.Add($"{kind}: {message}");
}
