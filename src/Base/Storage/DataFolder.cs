using System.Text;

namespace Base;

/// <summary>
/// The folder of the player's files: a flat one, readable by the player only. A file is written beside its place and
/// swapped in when it is whole, so a crash or a full disk leaves the old one. What fails is logged, and the game goes on.
/// </summary>
public sealed class DataFolder
{
    private const string Unfinished = ".tmp";
    private const string Older = ".old";

    private readonly string path;

    public DataFolder(string path)
    {
        this.path = Path.GetFullPath(path);
        Try("create", this.path, () =>
        {
            if (OperatingSystem.IsWindows())
                Directory.CreateDirectory(this.path);
            else
                Directory.CreateDirectory(this.path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        });
    }

    public long FreeSpace => new DriveInfo(path).AvailableFreeSpace;

    /// <summary>
    /// Takes the folder for this program alone, until the result is disposed of. Null, and the reason in the log, if
    /// nothing can be written there or another one has it: two would undo each other's changes.
    /// </summary>
    public IDisposable? Claim()
    {
        IDisposable? claim = null;
        // Why there is no folder has been told.
        if (Directory.Exists(path))
            Try("write to", path, () =>
            {
                try
                {
                    claim = new FileStream(Path.Combine(path, "in use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
                }
                catch (IOException error) when (IsTaken(error))
                {
                    Log.Error($"The game is already running with the files in {path}.");
                }
            });
        return claim;
    }

    public static string OfUser(string application) => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        application);

    /// <summary>Where the file lies; null for a name that would lead out of the folder.</summary>
    public string? PathOf(string name)
    {
        if (name is not ("" or "." or "..") && name.IndexOfAny(['/', '\\', ':', '\0']) < 0)
            return Path.Combine(path, name);
        Log.Error($"\"{name}\" is not a name for a file in the data folder.");
        return null;
    }

    public bool Exists(string name) => File.Exists(PathOf(name));

    /// <summary>The size in bytes, 0 when there is no such file.</summary>
    public long Size(string name) => PathOf(name) is { } file && File.Exists(file) ? new FileInfo(file).Length : 0;

    /// <summary>The whole text, "" when there is no such file.</summary>
    public string Read(string name) => TryRead(name) ?? "";

    public bool Write(string name, string text) => Write(name, text, keepOlder: false);

    /// <summary>
    /// Adds to the end of a file, which a crash may cut short. When it is full, so many bytes long, it makes place for a
    /// new one, and the one before it goes. It grows on while somebody reads it.
    /// </summary>
    public bool Append(string name, string text, long full) => PathOf(name) is { } file && Try("write", file, () =>
    {
        if (Size(name) >= full)
            Disk.TryTo(() => File.Move(file, file + Older, overwrite: true));
        using var stream = new FileStream(file, ForThePlayerOnly(FileMode.Append));
        stream.Write(Encoding.UTF8.GetBytes(text));
    });

    public void Delete(string name)
    {
        if (PathOf(name) is { } file)
            Try("delete", file, () => Disk.Insist(() => File.Delete(file)));
    }

    /// <summary>Gives a file another name, in place of a file that has it already. A missing one changes nothing.</summary>
    public void Move(string name, string newName)
    {
        if (PathOf(name) is { } from && PathOf(newName) is { } to && File.Exists(from))
            Try("move", from, () => Disk.Replace(from, to));
    }

    /// <summary>Writes a record and keeps the one before it, for <see cref="ReadRecord{T}"/> to fall back on.</summary>
    public bool WriteRecord(string name, object record) => Write(name, Json.Write(record), keepOlder: true);

    /// <summary>
    /// The last whole copy of a record written here; null when there is none. Null too when the file is there but can't
    /// be read now, because another program has it: then it stays as it is.
    /// </summary>
    public T? ReadRecord<T>(string name) where T : class
    {
        if (TryRead(name) is not { } text)
            return null;
        if (Json.Read<T>(text) is { } record)
            return record;
        var older = Json.Read<T>(Read(name + Older));
        if (Exists(name))
        {
            Log.Error($"{PathOf(name)} is damaged; " + (older != null ? "the copy before it is used." : "it starts anew."));
            // Or the next write would keep it in place of the whole copy.
            Move(name, name + ".damaged");
        }
        return older;
    }

    /// <summary>"" when there is no such file, null when there is one that can't be read now.</summary>
    private string? TryRead(string name)
    {
        if (PathOf(name) is not { } file || !File.Exists(file))
            return "";
        string? text = null;
        Try("read", file, () => Disk.Insist(() => text = File.ReadAllText(file)));
        return text;
    }

    private bool Write(string name, string text, bool keepOlder) => PathOf(name) is { } file && Try("write", file, () =>
    {
        var unfinished = file + Unfinished;
        try
        {
            using (var stream = new FileStream(unfinished, ForThePlayerOnly(FileMode.Create)))
            {
                stream.Write(Encoding.UTF8.GetBytes(text));
                stream.Flush(flushToDisk: true);
            }
            if (keepOlder && File.Exists(file))
                Disk.Replace(file, file + Older);
            Disk.Replace(unfinished, file);
        }
        catch
        {
            Disk.TryTo(() => File.Delete(unfinished));
            throw;
        }
    });

    private static FileStreamOptions ForThePlayerOnly(FileMode mode)
    {
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return options;
    }

    /// <summary>The system's number for a file that somebody else has locked: Windows, Linux, macOS.</summary>
    private static bool IsTaken(IOException error) => (error.HResult & 0xFFFF) is 32 or 11 or 35;

    private static bool Try(string what, string file, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception error) when (Disk.HasRefused(error))
        {
            Log.Error($"Can't {what} {file}: {error.Message}");
            return false;
        }
    }
}
