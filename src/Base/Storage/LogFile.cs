namespace Base;

/// <summary>Keeps the log in a file of the data folder, with times and stack traces.</summary>
public sealed class LogFile(DataFolder folder, string file)
{
    private const int Full = 1 << 20;

    private readonly Lock writing = new();
    private bool broken;

    public void Write(LogKind kind, string message, string stack)
    {
        var mark = kind == LogKind.Log ? "" : kind.ToString().ToLowerInvariant() + ": ";
        var text = $"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {mark}{message}\n";
        lock (writing)
        {
            if (broken) return;
            // What fails here is logged as well, and would come back to this place.
            broken = true;
            broken = !folder.Append(file, stack.Length > 0 ? $"{text}{stack}\n" : text, Full);
        }
    }
}
