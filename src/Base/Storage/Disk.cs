namespace Base;

/// <summary>
/// File operations that allow for other programs, such as backups and virus scanners, which open files for a moment.
/// </summary>
public static class Disk
{
    private const int MaxTries = 5;

    /// <summary>
    /// True for errors that no program can rule out: disk full, no permission, file in use. Windows reports some files in use
    /// as UnauthorizedAccessException.
    /// </summary>
    public static bool IsFileError(Exception error) => error is IOException or UnauthorizedAccessException;

    /// <summary>Renames a file, replacing the other one.</summary>
    public static void Replace(string file, string other) => Retry(() => File.Move(file, other, overwrite: true));

    /// <summary>Runs an action whose file errors can be ignored.</summary>
    public static void IgnoreErrors(Action action)
    {
        try
        {
            action();
        }
        catch (Exception error) when (IsFileError(error))
        {
            // The caller doesn't depend on it.
        }
    }

    /// <summary>Repeats an action after file errors, as other programs usually close a file after a moment.</summary>
    internal static void Retry(Action action)
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                action();
                return;
            }
            catch (Exception error) when (tries < MaxTries && IsFileError(error))
            {
                Thread.Sleep(10 * tries);
            }
        }
    }
}
