namespace LocalServer;

/// <summary>
/// The players of games before there was a database, each in a file of his own. They are read when the database is made,
/// and stay where they are: should everything else be lost one day, an old hero is better than none.
/// </summary>
internal static class OldFiles
{
    public static IEnumerable<(string Name, Player Player)> Players(DataFolder folder)
    {
        var files = Directory.GetFiles(Path.GetDirectoryName(folder.PathOf("player_"))!, "player_*.json*");
        foreach (var name in files.Select(file => Path.GetFileName(file).Split('.')[0]).Distinct())
            if (folder.ReadRecord<Player>(name + ".json") is { } player)
                yield return (name, player);
            else if (folder.Exists(name + ".json"))
                throw new IOException($"{name} can't be read now.");
    }
}
