namespace LocalServer.Tests;

/// <summary>
/// Base class for tests that send requests by HTTP. The server has a folder of its own, and only the test moves the clock.
/// </summary>
public abstract class ServerTest : IDisposable
{
    /// <summary>The time at which the server starts first, in seconds since 1970: an afternoon.</summary>
    protected const int Begin = 1_900_000_000;

    private readonly Clock clock = new();
    private readonly HttpClient http = new();
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("players");
    private readonly string content = Path.Combine(AppContext.BaseDirectory, "content");
    private LocalGame server;

    protected ServerTest()
    {
        if (Changes.Length > 0)
        {
            var changed = folder.CreateSubdirectory("content");
            ChangedContent.Write(changed, Changes);
            content = changed.FullName;
        }
        AppSettings.Open(new DataFolder(Path.Combine(content, "static")));
        server = Start();
    }

    protected string Folder => folder.FullName;

    /// <summary>
    /// Changes to the game's own configuration: see <see cref="ChangedContent.Write"/>. The constructor of this class uses them, so
    /// an override can't rely on the constructor of its own class.
    /// </summary>
    protected virtual (string File, string Key, string Value)[] Changes => [];

    protected string Address => server.Address;

    public virtual void Dispose()
    {
        server.Stop();
        http.Dispose();
        folder.Delete(recursive: true);
        GC.SuppressFinalize(this);
    }

    protected void AdvanceClock(int seconds) => clock.Now += TimeSpan.FromSeconds(seconds);

    /// <summary>Stops the server, optionally changes its files, and starts it again.</summary>
    protected void Restart(Action? meanwhile = null, bool development = false)
    {
        server.Stop();
        meanwhile?.Invoke();
        server = Start(development);
    }

    /// <summary>
    /// Changes a player directly, in place of requests that aren't part of the test: <c>await Change(me, player =>
    /// player.Wallet.ruby = 60)</c>.
    /// </summary>
    private protected async Task Change(Session session, Action<Player> change)
    {
        Restart(() =>
        {
            using var store = new Store(new DataFolder(Folder));
            change(store.FindPlayer(session.Player)!);
            store.Commit();
        });
        session.Id = (await LogIn(session.Device)).Id;
    }

    protected async Task<Session> LogIn(string device = "mine")
    {
        var answer = await Send<AuthData>("//auth/android", ("auth_id", device), ("lang", "DE"), ("version", "1.01"));
        return new Session(this, device, answer.prf_id, answer.lang) { Id = answer.sid };
    }

    /// <summary>Sends a form, or a GET request if there is none.</summary>
    protected Task<T> Send<T>(string path, params (string, string)[] form) where T : class => SendAs<T>("", path, form);

    /// <param name="idempotencyKey">Idempotency key: a request with the same one counts as repeated.</param>
    private async Task<T> SendAs<T>(string idempotencyKey, string path, (string, string)[] form) where T : class
    {
        using var request = new HttpRequestMessage(form.Length == 0 ? HttpMethod.Get : HttpMethod.Post, server.Address + path);
        if (form.Length > 0)
            request.Content = new FormUrlEncodedContent(form.ToDictionary(field => field.Item1, field => field.Item2));
        if (idempotencyKey != "")
            request.Headers.Add(Const.IDEMPOTENCY_KEY_HEADER, idempotencyKey);
        var answer = await http.SendAsync(request);
        return Json.Read<T>(await answer.Content.ReadAsStringAsync()) ?? throw new InvalidDataException($"no answer to {path}");
    }

    /// <summary>The length of a file; null if it can't be downloaded.</summary>
    protected async Task<long?> SizeOf(string path)
    {
        using var answer = await http.GetAsync(server.Address + path);
        return answer.IsSuccessStatusCode ? answer.Content.Headers.ContentLength : null;
    }

    private LocalGame Start(bool development = false) =>
        LocalGame.Start(new DataFolder(Folder), content, clock, new Random(1), development, country: "DE");

    protected sealed record Session(ServerTest Test, string Device, int Player, string Language)
    {
        public required string Id { get; set; }

        /// <summary>Idempotency key of all requests; "" for none.</summary>
        public string IdempotencyKey { get; init; } = "";

        public Task<T> Ask<T>(string path, params (string, string)[] form) where T : class =>
            Test.SendAs<T>(IdempotencyKey, $"/{Id}/{path}", form);

        /// <summary>The error code of the answer, 0 for none.</summary>
        public async Task<int> GetError(string path, params (string, string)[] form) => (await Ask<ErrorData>(path, form)).error;

        public Task<MainData> Main() => Ask<MainData>("main");
    }

    private sealed class Clock : TimeProvider
    {
        public DateTimeOffset Now = DateTimeOffset.FromUnixTimeSeconds(Begin);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
