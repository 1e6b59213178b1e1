namespace LocalServer;

/// <summary>
/// All that outlives the server. A request finds records and changes them as it likes; at its end all that has changed is
/// kept together, or nothing of it when the request is refused or fails.
/// </summary>
internal sealed class Store : IDisposable
{
    /// <summary>Of each player. A game waits for one or two at a time.</summary>
    private const int AnswersKept = 5;

    private readonly DataFolder folder;
    private readonly Database database;
    private readonly Dictionary<string, (object Record, string Kept)> found = [];
    private readonly HashSet<object> written = [];

    public Store(DataFolder folder, Action<string>? watch = null)
    {
        this.folder = folder;
        database = new Database(folder.PathOf("players.db")!, Versions.Steps.Length, Upgrade, watch);
    }

    /// <summary>See <see cref="Database.Loss"/>.</summary>
    public SavedGameLoss? Loss => database.Loss;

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

    /// <summary>Removes a record for good; without one it does nothing.</summary>
    public void Delete(string name)
    {
        found.Remove(name);
        database.Run("DELETE FROM records WHERE name = ?1", name);
    }

    /// <summary>
    /// The records of one kind that fit, as this request has left them: <c>Search&lt;Clan&gt;("clan", "record ->> 'Region' = ?1
    /// ORDER BY record ->> 'MinLevel' DESC LIMIT 50", "DE")</c>. "contains(text, part)" compares as players do, whatever the case.
    /// </summary>
    /// <param name="kind">What stands in the records' names before "_" and a number.</param>
    /// <param name="condition">In SQL, with what may follow it. What a player has typed comes as a value.</param>
    public List<T> Search<T>(string kind, string condition, params object[] values) where T : class
    {
        WriteChanges();
        return database.Read(
            $"SELECT name FROM (SELECT * FROM records WHERE name BETWEEN '{kind}_' AND '{kind}_~') WHERE {condition}",
            row => row.GetString(0), values).ConvertAll(name => Find<T>(name)!);
    }

    /// <summary>The leaderboard of this name; one that nobody is on needs no making.</summary>
    public Board Board(string name, int period = 0) => new(database, name, period);

    public Face? FindFace(int id) => database.Read("SELECT face FROM faces WHERE id = ?1", row => row.GetString(0), id) is [var text] ? Json.Read<Face>(text) : null;

    /// <summary>The faces of many, in any order.</summary>
    public Dictionary<int, Face> FindFaces(IEnumerable<int> ids) => database.Read(
        "SELECT id, face FROM faces WHERE id IN (SELECT value FROM json_each(?1))",
        row => (Id: row.GetInt32(0), Face: Json.Read<Face>(row.GetString(1))!), Json.Write(ids.ToList())).ToDictionary(row => row.Id, row => row.Face);

    /// <summary>Those who have won the most fights, best first.</summary>
    public List<(int Id, Face Face)> FindFamous(int count)
    {
        WriteChanges();
        return database.Read(
            "SELECT id, face FROM faces ORDER BY face ->> 'Wins' DESC, id DESC LIMIT ?1",
            static row => (row.GetInt32(0), Json.Read<Face>(row.GetString(1))!), count);
    }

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
        WriteChanges();
        var hasChanged = database.HasChanged;
        if (answer != null && hasChanged)
            Write(answer);
        database.Commit();
        var changed = written.ToList();
        Clear();
        if (hasChanged)
            database.Copy();
        return changed;
    }

    public void Forget()
    {
        Clear();
        database.RollBack();
    }

    public void Dispose() => database.Dispose();

    private void Clear()
    {
        found.Clear();
        written.Clear();
    }

    /// <summary>Only <see cref="Keep"/> makes them last.</summary>
    private void WriteChanges()
    {
        foreach (var (name, (record, kept)) in found.ToList())
        {
            var text = Json.Write(record);
            if (text == kept)
                continue;
            Write(name, record, text);
            written.Add(record);
            found[name] = (record, text);
        }
    }

    private void Write(string name, object record, string text)
    {
        database.Run("INSERT INTO records VALUES (?1, ?2) ON CONFLICT DO UPDATE SET record = excluded.record", name, text);
        if (record is Player player)
            SetFace(player.Id, player.ToFace());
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
        foreach (var step in Versions.Steps[(int)version..])
            database.Run(step);
        if (version > 0)
            return;
        foreach (var (name, player) in OldFiles.Players(folder))
            Write(name, player, Json.Write(player));
    }
}

/// <param name="Word">What the request came with: see <see cref="Asked"/>.</param>
internal sealed record Answer(int Player, string Word, string Text);
