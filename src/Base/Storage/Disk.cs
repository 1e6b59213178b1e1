namespace Base;

/// <summary>Files that other programs may have at the same time: backups, virus scanners, an editor.</summary>
public static class Disk
{
    private const int Tries = 5;

    /// <summary>
    /// Whether this is the disk's or the system's own refusal, which no program can rule out: no room, no right, a file in
    /// use. Windows takes some files in use for forbidden ones.
    /// </summary>
    public static bool HasRefused(Exception error) => error is IOException or UnauthorizedAccessException;

    /// <summary>Puts a file in another's place.</summary>
    public static void Replace(string file, string other) => Insist(() => File.Move(file, other, overwrite: true));

    /// <summary>For what the game can do without.</summary>
    public static void TryTo(Action action)
    {
        try
        {
            action();
        }
        catch (Exception error) when (HasRefused(error))
        {
            // Then not.
        }
    }

    /// <summary>Tries a few times: whoever else has a file has mostly done with it a moment later.</summary>
    internal static void Insist(Action action)
    {
        for (var tries = 1; ; tries++)
            try
            {
                action();
                return;
            }
            catch (Exception error) when (tries < Tries && HasRefused(error))
            {
                Thread.Sleep(10 * tries);
            }
    }
}
