namespace Base;

/// <summary>A line of a content file, for messages.</summary>
public readonly record struct ContentLine(string File, int Line)
{
    private static readonly HashSet<string> Reported = [];

    /// <summary>The content line that this thread is processing. Log messages begin with it.</summary>
    [field: ThreadStatic]
    public static ContentLine? Current { get; set; }

    /// <summary>Logs a problem of this line once, as a line may be read for many layouts.</summary>
    public void LogOnce(string problem)
    {
        if (!Reported.Add($"{this}{problem}"))
            return;
        var outer = Current;
        Current = this;
        Log.Error(problem);
        Current = outer;
    }

    public static void ForgetReported() => Reported.Clear();

    public override string ToString() => $"{File}({Line}): ";
}
