namespace LocalServer;

/// <summary>
/// Every path the server answers. A new one is a method and a line in the table above it, in the file of its screen; a
/// new file's table is added here.
///
/// The method looks at the request, changes the player and returns the record that the game reads, or null when the game
/// doesn't. Balances in it are those after paying and before what an "_add" field brings, as the game counts both; what
/// isn't named stays as it is. Refuse with <see cref="Refused"/> at any time: then nothing has happened.
/// Take prices and limits from <see cref="AppSettings"/>, which holds the server's own files here.
/// What other players should hear of at once goes out by <see cref="Request.Pushes"/>.
/// </summary>
internal static class AllPaths
{
    public static readonly PathTable Table = Join(
        MainPaths.Table,
        SettingsPaths.Table,
        EnergyPaths.Table,
        HeroPaths.Table,
        InventoryPaths.Table,
        SkinPaths.Table,
        GemPaths.Table,
        RunePaths.Table,
        PetPaths.Table,
        SocialPaths.Table,
        DevelopmentPaths.Table);

    /// <summary>A path that stands in two tables is an error.</summary>
    public static PathTable Join(params PathTable[] tables)
    {
        var all = new PathTable();
        foreach (var (path, answer) in tables.SelectMany(table => table))
            all.Add(path, answer);
        return all;
    }
}

/// <summary>What answers each path.</summary>
internal sealed class PathTable : Dictionary<string, Func<Request, object?>>;
