namespace Base;

/// <summary>A line of a content file, for messages.</summary>
public readonly record struct Place(string File, int Line)
{
    private static readonly HashSet<string> Reported = [];

    /// <summary>The line that is being carried out: it stands before whatever is told meanwhile.</summary>
    [field: ThreadStatic]
    public static Place? Current { get; set; }

    /// <summary>Says it once: a kit piece with a mistake stands in many places.</summary>
    public void Report(string problem)
    {
        if (!Reported.Add($"{this}{problem}")) return;
        var outer = Current;
        Current = this;
        Log.Error(problem);
        Current = outer;
    }

    public static void Forget() => Reported.Clear();

    public override string ToString() => $"{File}({Line}): ";
}
