using System.Text;

namespace Base;

/// <summary>
/// Writes the log to a file in the data folder, with times and stack traces. While the file can't be written, up to
/// <see cref="MaxBytes"/> characters are kept in memory.
/// </summary>
public sealed class LogFile(DataFolder folder, string file)
{
    private const int MaxBytes = 1 << 20;

    /// <summary>
    /// Characters to collect after a failure before the next attempt, as each failure adds a line on the terminal. Exceptions
    /// are written at once: the program may end with them.
    /// </summary>
    private const int RetryLength = 4 << 10;

    private readonly Lock access = new();
    private readonly StringBuilder pending = new();
    private int nextTryLength;
    private bool isWriting;

    public void Write(LogKind kind, string message, string stack)
    {
        var prefix = kind == LogKind.Log ? "" : kind.ToString().ToLowerInvariant() + ": ";
        lock (access)
        {
            pending.Append($"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {prefix}{message}\n");
            if (stack.Length > 0)
                pending.Append(stack).Append('\n');

            // A failure is logged as well, which calls this method again.
            if (isWriting || (pending.Length < nextTryLength && kind != LogKind.Exception))
                return;

            isWriting = true;
            var text = pending.ToString();
            if (folder.Append(file, text, MaxBytes))
                pending.Remove(0, text.Length);
            else if (pending.Length > MaxBytes)
                pending.Clear();
            nextTryLength = pending.Length > 0 ? pending.Length + RetryLength : 0;
            isWriting = false;
        }
    }
}
