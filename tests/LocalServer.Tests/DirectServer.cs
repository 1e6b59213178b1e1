namespace LocalServer.Tests;

/// <summary>A game server without HTTP, whose SQL statements a test can watch and make fail.</summary>
internal static class DirectServer
{
    private const int DiskFull = 13;

    public static Microsoft.Data.Sqlite.SqliteException DiskFullError => new("the disk is full", DiskFull);

    public static GameServer Start(string data, Action<string> watch)
    {
        AppSettings.Open(new DataFolder(Path.Combine(AppContext.BaseDirectory, "content", "static")));
        var folder = new DataFolder(data);
        var store = new Store(folder, watch);
        store.Open();
        return new GameServer(AllPaths.Table, store, folder, TimeProvider.System, new Random(1), development: false);
    }

    public static AuthData LogIn(this GameServer server, string device = "mine") =>
        server.Ask<AuthData>("", "auth/android", ("auth_id", device));

    public static T Ask<T>(this GameServer server, string session, string path, params (string, string)[] form) where T : class
    {
        var fields = form.ToDictionary(static field => field.Item1, static field => field.Item2);
        return Json.Read<T>(server.Answer(new RawRequest(session, path, fields)))!;
    }
}
