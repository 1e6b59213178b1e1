using Engine;
using Engine.Art;
using Engine.Effects;

/// <summary>Base of tests that need an empty object tree, a clock at zero, and the log's warnings and errors.</summary>
public abstract class EngineTest : IDisposable
{
    protected EngineTest()
    {
        GameLoop.Reset();
        Particles.Random = new Random(1);
        // Images that another test has left would be used in other sizes.
        Rasters.Clear();
        BoxLook.Reset();
        Log.Written += AddProblem;
    }

    /// <summary>Warnings and errors logged since the test began.</summary>
    protected List<string> Problems { get; } = [];

    protected static Node Root => Scenes.Current;

    protected static void Frames(int count, double seconds = 1 / 60.0)
    {
        for (var i = 0; i < count; i++)
            GameLoop.Frame(seconds);
    }

    public virtual void Dispose()
    {
        Log.Written -= AddProblem;
        GC.SuppressFinalize(this);
    }

    private void AddProblem(LogKind kind, string message, string stack)
    {
        if (kind != LogKind.Log)
            Problems.Add(message);
    }
}
