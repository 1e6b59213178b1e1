namespace LocalServer;

/// <summary>How the players' file came to be what it is.</summary>
internal static class Versions
{
    /// <summary>
    /// The first makes a new file, each further one brings a file to the next version. Players have files of every version,
    /// so a step never changes once it is out: what is new is a step at the end.
    /// </summary>
    public static readonly string[] Steps =
    [
        """
        CREATE TABLE records (name TEXT PRIMARY KEY, record TEXT NOT NULL);
        CREATE TABLE faces (id INTEGER PRIMARY KEY, face TEXT NOT NULL);
        CREATE TABLE standings (board TEXT, period INTEGER, id INTEGER, score INTEGER NOT NULL, PRIMARY KEY (board, period, id)) WITHOUT ROWID;
        CREATE INDEX standings_best_first ON standings (board, period, score, id);
        """,
        """
        CREATE TABLE answers (player INTEGER, word TEXT, answer TEXT NOT NULL);
        CREATE INDEX answers_of_player ON answers (player);
        """,
    ];
}
