using System.Text;

namespace Base;

/// <summary>
/// Keeps the log in a file of the data folder, with times and stack traces. While the file can't be written, because the
/// disk is full or another program has it, the lines wait.
/// </summary>
public sealed class LogFile(DataFolder folder, string file)
{
    private const int Full = 1 << 20;

    /// <summary>
    /// How much more there has to be before it is tried again, as each failure is a line on the terminal. An exception may be
    /// the last line there is.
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
            // What fails here is logged as well, and comes back to this place.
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
