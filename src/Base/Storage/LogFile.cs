using System.Text;

namespace Base;

/// <summary>
/// Writes the log to a file in the data folder, with times and stack traces. While the file can't be written, lines are kept in
/// memory.
/// </summary>
public sealed class LogFile(DataFolder folder, string file)
{
    private const int Full = 1 << 20;

    /// <summary>
    /// Characters to collect after a failure before the next attempt, as each failure adds a line on the terminal. Exceptions
    /// are written at once: the program may end with them.
    /// </summary>
    private const int Patience = 4 << 10;

    private readonly Lock writing = new();
    private readonly StringBuilder waiting = new();
    private int enough;
    private bool isWriting;

    public void Write(LogKind kind, string message, string stack)
    {
        var mark = kind == LogKind.Log ? "" : kind.ToString().ToLowerInvariant() + ": ";
        lock (writing)
        {
            waiting.Append($"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {mark}{message}\n");
            if (stack.Length > 0) waiting.Append(stack).Append('\n');
            // A failure is logged as well, which calls this method again.
            if (isWriting || (waiting.Length < enough && kind != LogKind.Exception)) return;
            isWriting = true;
            var text = waiting.ToString();
            if (folder.Append(file, text, Full)) waiting.Remove(0, text.Length);
            else if (waiting.Length > Full) waiting.Clear();
            enough = waiting.Length > 0 ? waiting.Length + Patience : 0;
            isWriting = false;
        }
    }
}
