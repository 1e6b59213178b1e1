namespace Base;

/// <summary>The game's log: one line a message on standard error, and to whoever listens.</summary>
public static class Log
{
    public static event Action<LogKind, string, string>? Written;

    public static void Info(string message) => Write(LogKind.Log, message);

    public static void Warn(string message) => Write(LogKind.Warning, message);

    public static void Error(string message) => Write(LogKind.Error, message);

    public static void Exception(Exception error) =>
        Write(LogKind.Exception, $"{error.GetType().Name}: {error.Message}", error.StackTrace ?? "");

    private static void Write(LogKind kind, string message, string stack = "")
    {
        message = Place.Current + message;
        var mark = kind == LogKind.Log ? "" : kind.ToString().ToLowerInvariant() + ": ";
        Console.Error.WriteLine(stack.Length > 0 ? $"{mark}{message}\n{stack}" : mark + message);
        Written?.Invoke(kind, message, stack);
    }
}
