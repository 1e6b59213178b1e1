namespace LocalServer;

/// <summary>
/// Reads saved games of versions without a database, which had a file for each player. They are imported when the database is
/// created. The files are kept, so that they can be imported again if the database is ever lost.
/// </summary>
internal static class LegacyPlayerFiles
{
    public static IEnumerable<(string Name, Player Player)> ReadPlayers(DataFolder folder)
    {
        var files = Directory.GetFiles(Path.GetDirectoryName(folder.PathOf("player_"))!, "player_*.json*");
        foreach (var name in files.Select(file => Path.GetFileName(file).Split('.')[0]).Distinct())
            if (folder.ReadRecord<Player>(name + ".json") is { } player)
                yield return (name, player);
            else if (folder.Exists(name + ".json"))
                throw new IOException($"{name} can't be read now.");
    }
}
