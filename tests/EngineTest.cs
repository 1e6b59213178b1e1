using Engine;

/// <summary>An empty tree and a clock at zero for each test, and the log of what went wrong.</summary>
public abstract class EngineTest : IDisposable
{
    protected EngineTest()
    {
        GameLoop.Reset();
        Log.Written += Note;
    }

    /// <summary>Warnings and errors since the test began.</summary>
    protected List<string> Problems { get; } = [];

    protected static Node Root => Scenes.Current;

    protected static void Frames(int count, double seconds = 1 / 60.0)
    {
        for (var i = 0; i < count; i++) GameLoop.Frame(seconds);
    }

    public virtual void Dispose()
    {
        Log.Written -= Note;
        GC.SuppressFinalize(this);
    }

    private void Note(LogKind kind, string message, string stack)
    {
        if (kind != LogKind.Log) Problems.Add(message);
    }
}
