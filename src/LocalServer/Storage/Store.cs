namespace LocalServer;

/// <summary>
/// All that outlives the server. A request finds records and changes them as it likes; at its end all that has changed is
/// kept together, or nothing of it when the request is refused or fails.
/// </summary>
internal sealed class Store : IDisposable
{
    private const int Version = 2;

    /// <summary>Of each player. A game waits for one or two at a time.</summary>
    private const int AnswersKept = 5;

    private readonly DataFolder folder;
    private readonly Database database;
    private readonly Dictionary<string, (object Record, string Kept)> found = [];

    public Store(DataFolder folder, Action<string>? watch = null)
    {
        this.folder = folder;
        database = new Database(folder.PathOf("players.db")!, Version, Upgrade, watch);
    }

    /// <summary>Saves the first request the time that this takes.</summary>
    public void Open()
    {
        try
        {
            database.Open();
        }
        catch (Exception)
        {
            // The first request tries again, and has somebody to tell.
        }
    }

    /// <summary>A record by its name; null when there is none.</summary>
    /// <param name="first">Changes the record in a way that is kept only if something else changes too.</param>
    public T? Find<T>(string name, Action<T>? first = null) where T : class
    {
        if (found.TryGetValue(name, out var known))
            return (T)known.Record;
        if (database.Read("SELECT record FROM records WHERE name = ?1", row => row.GetString(0), name) is not [var text])
            return null;
        var record = Json.Read<T>(text) ?? throw database.SetAside();
        first?.Invoke(record);
        // Not the text as it was read: fields that are new since then are no change.
        found[name] = (record, Json.Write(record));
        return record;
    }

    /// <summary>Puts a new record in this place.</summary>
    public T Add<T>(string name, T record) where T : class
    {
        found[name] = (record, "");
        return record;
    }

    /// <summary>The leaderboard of this name; one that nobody is on needs no making.</summary>
    public Board Board(string name, int period = 0) => new(database, name, period);

    public Face? FindFace(int id) => database.Read("SELECT face FROM faces WHERE id = ?1", row => row.GetString(0), id) is [var text] ? Json.Read<Face>(text) : null;

    /// <summary>Gives a player of the computer a face. Those who play have theirs by themselves.</summary>
    public void SetFace(int id, Face face) => database.Run(
        "INSERT INTO faces VALUES (?1, ?2) ON CONFLICT DO UPDATE SET face = excluded.face WHERE face <> excluded.face", id, Json.Write(face));

    /// <summary>What a player was answered when he sent this word; null if that has changed nothing, or is too long ago.</summary>
    public string? FindAnswer(int player, string word) =>
        database.Read("SELECT answer FROM answers WHERE player = ?1 AND word = ?2", row => row.GetString(0), player, word) is [var answer] ? answer : null;

    /// <param name="answer">Kept with what has changed, if anything has.</param>
    /// <returns>The records that had changed.</returns>
    public List<object> Keep(Answer? answer = null)
    {
        var changed = new List<object>();
        foreach (var (name, (record, kept)) in found)
        {
            var text = Json.Write(record);
            if (text == kept)
                continue;
            Write(name, record, text);
            changed.Add(record);
        }
        if (answer != null && changed.Count > 0)
            Write(answer);
        database.Commit();
        found.Clear();
        if (changed.Count > 0)
            database.Copy();
        return changed;
    }

    public void Forget()
    {
        found.Clear();
        database.RollBack();
    }

    public void Dispose() => database.Dispose();

    private void Write(string name, object record, string text)
    {
        database.Run("INSERT INTO records VALUES (?1, ?2) ON CONFLICT DO UPDATE SET record = excluded.record", name, text);
        if (record is Player player)
            SetFace(player.Id, player.Face());
    }

    private void Write(Answer answer)
    {
        database.Run("INSERT INTO answers VALUES (?1, ?2, ?3)", answer.Player, answer.Word, answer.Text);
        database.Run(
            "DELETE FROM answers WHERE player = ?1 AND rowid <= (SELECT rowid FROM answers WHERE player = ?1 ORDER BY rowid DESC LIMIT 1 OFFSET ?2)",
            answer.Player, AnswersKept);
    }

    private void Upgrade(long version)
    {
        database.Run("CREATE TABLE answers (player INTEGER, word TEXT, answer TEXT NOT NULL)");
        database.Run("CREATE INDEX answers_of_player ON answers (player)");
        if (version > 0)
            return;
        database.Run("CREATE TABLE records (name TEXT PRIMARY KEY, record TEXT NOT NULL)");
        database.Run("CREATE TABLE faces (id INTEGER PRIMARY KEY, face TEXT NOT NULL)");
        database.Run("CREATE TABLE standings (board TEXT, period INTEGER, id INTEGER, score INTEGER NOT NULL, PRIMARY KEY (board, period, id)) WITHOUT ROWID");
        database.Run("CREATE INDEX standings_best_first ON standings (board, period, score, id)");
        foreach (var (name, player) in OldFiles.Players(folder))
            Write(name, player, Json.Write(player));
    }
}

/// <param name="Word">What the request came with: see <see cref="Asked"/>.</param>
internal sealed record Answer(int Player, string Word, string Text);
