using Microsoft.Data.Sqlite;

namespace LocalServer;

/// <summary>
/// One file with all that is kept, and now and then a copy of it beside it. Statements belong to one transaction, which
/// begins with the first of them and is kept whole or not at all. A process that ends loses nothing committed; a power
/// cut may lose what the system hadn't written out yet, but not the file.
/// </summary>
/// <param name="version">What the file is to have in it, as a number that grows.</param>
/// <param name="upgrade">Brings a file up to it as one transaction. Hears the version it has, 0 for a new one.</param>
/// <param name="watch">For tests: hears of each statement before it runs, and may fail in its place.</param>
internal sealed class Database(string file, int version, Action<long> upgrade, Action<string>? watch = null) : IDisposable
{
    private const int Corrupt = 11;
    private const int NoDatabase = 26;
    private const int Full = 13;

    private static readonly TimeSpan CopyAge = TimeSpan.FromMinutes(15);

    private readonly string copy = file + ".copy";
    private SqliteConnection? connection;
    private bool inTransaction;
    private DateTime copied;

    /// <summary>Whether this transaction has changed anything until now.</summary>
    public bool HasChanged { get; private set; }

    /// <summary>Set once the file was damaged or missing and something else has taken its place.</summary>
    public SavedGameLoss? Loss { get; private set; }

    private static int Now => (int)DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    public static bool IsDiskFull(Exception error) => error is SqliteException { SqliteErrorCode: Full };

    /// <summary>Opens the file if it isn't open. Without one its copy is taken, or a new one made.</summary>
    public void Open()
    {
        if (connection != null)
            return;
        if (new FileInfo(file) is not { Exists: true, Length: > 0 } && File.Exists(copy))
        {
            File.Delete(file + "-wal");
            // A damaged one has been set aside and told of.
            if (Loss == null)
            {
                Loss = new() { time = Now, has_copy = true };
                Log.Error($"{file} is missing. The copy of {File.GetLastWriteTime(copy)} takes its place.");
            }
            Disk.Replace(copy, file);
        }
        copied = File.GetLastWriteTimeUtc(copy);
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = 1 }.ToString());
        try
        {
            connection.Open();
            connection.CreateFunction("contains", (string text, string part) => text.Contains(part, StringComparison.OrdinalIgnoreCase), isDeterministic: true);
            // Nobody else has the file, so no memory need be shared, which a full disk has no room for.
            Execute("PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
            var present = Do("PRAGMA user_version", [], static command => (long)command.ExecuteScalar()!);
            if (present < version)
            {
                upgrade(present);
                Run($"PRAGMA user_version = {version}");
                Commit();
            }
        }
        catch
        {
            // The next request tries again.
            Dispose();
            throw;
        }
    }

    /// <returns>How many rows have changed.</returns>
    public int Run(string sql, params object[] values)
    {
        var rows = InTransaction(sql, values, command => command.ExecuteNonQuery());
        HasChanged |= rows > 0;
        return rows;
    }

    public List<T> Read<T>(string sql, Func<SqliteDataReader, T> row, params object[] values) => InTransaction(sql, values, command =>
    {
        var rows = new List<T>();
        using var reader = command.ExecuteReader();
        while (reader.Read())
            rows.Add(row(reader));
        return rows;
    });

    public void Commit()
    {
        if (!inTransaction)
            return;
        Execute("COMMIT");
        inTransaction = HasChanged = false;
    }

    public void RollBack()
    {
        try
        {
            // After some failures SQLite has done it already.
            if (inTransaction && SQLitePCL.raw.sqlite3_get_autocommit(connection!.Handle) == 0)
                Execute("ROLLBACK");
            inTransaction = HasChanged = false;
        }
        catch (Exception error) when (error is SqliteException || Disk.HasRefused(error))
        {
            Dispose();
        }
    }

    /// <summary>Copies the file, unless there is a young copy. Not being able to harms nobody now.</summary>
    public void Copy()
    {
        if ((DateTime.UtcNow - copied).Duration() < CopyAge)
            return;
        copied = DateTime.UtcNow;
        try
        {
            File.Delete(copy + ".tmp");
            // Reads everything, so a damaged file never replaces a good copy.
            Execute("VACUUM INTO ?1", copy + ".tmp");
            Disk.Replace(copy + ".tmp", copy);
        }
        catch (Exception error) when (error is SqliteException || Disk.HasRefused(error))
        {
            Log.Warn($"{file} can't be copied: {error.Message}");
        }
    }

    /// <summary>Puts the file out of the way, for the copy or a new one to take its place.</summary>
    public Damaged SetAside()
    {
        Dispose();
        var aside = $"{file}.{DateTime.UtcNow:yyyyMMdd-HHmmssfff}.damaged";
        Loss = new() { time = Now, file = aside, has_copy = File.Exists(copy) };
        Log.Error($"{file} is damaged. It is kept as {aside}, and "
            + (Loss.has_copy ? $"the copy of {File.GetLastWriteTime(copy)} takes its place." : "the game starts anew."));
        // The log first: left alone it would be written into the next file.
        foreach (var part in new[] { "-wal", "" })
            if (File.Exists(file + part))
                Disk.Replace(file + part, aside + part);
        return new Damaged();
    }

    public void Dispose()
    {
        connection?.Dispose();
        connection = null;
        inTransaction = HasChanged = false;
    }

    private T InTransaction<T>(string sql, object[] values, Func<SqliteCommand, T> run)
    {
        Open();
        if (!inTransaction)
        {
            Execute("BEGIN");
            inTransaction = true;
        }
        return Do(sql, values, run);
    }

    private void Execute(string sql, params object[] values) => Do(sql, values, static command => command.ExecuteNonQuery());

    private T Do<T>(string sql, object[] values, Func<SqliteCommand, T> run)
    {
        watch?.Invoke(sql);
        try
        {
            using var command = connection!.CreateCommand();
            command.CommandText = sql;
            for (var i = 0; i < values.Length; i++)
                command.Parameters.AddWithValue($"?{i + 1}", values[i]);
            return run(command);
        }
        catch (SqliteException error) when (error.SqliteErrorCode is Corrupt or NoDatabase)
        {
            throw SetAside();
        }
    }
}

/// <summary>The file was damaged and another has taken its place: what was asked for is to be asked for again.</summary>
internal sealed class Damaged() : IOException("The players' file was damaged.");
