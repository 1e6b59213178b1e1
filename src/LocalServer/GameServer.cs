using System.Security.Cryptography;

namespace LocalServer;

/// <summary>Answers one request after another, and keeps what each has changed before its answer goes out.</summary>
internal sealed class GameServer : IDisposable
{
    private readonly PathTable paths;
    private readonly Store store;
    private readonly DataFolder data;
    private readonly TimeProvider clock;
    private readonly Random random;
    private readonly bool development;
    private readonly Dictionary<string, int> sessions = [];
    private readonly HashSet<string> missing = [];

    public GameServer(PathTable paths, Store store, DataFolder data, Content content, TimeProvider clock, Random random, bool development)
    {
        (this.paths, this.store, this.data, this.clock, this.random, this.development) = (paths, store, data, clock, random, development);
        AppSettings.Serve(new DataFolder(content.Static));
        store.Open();
    }

    public Pushes Pushes { get; } = new();

    public string Answer(Asked asked)
    {
        for (var tries = 1; ; tries++)
            try
            {
                var answer = asked.Path == "auth/android" ? LogIn(asked) : Handle(asked);
                var text = answer == null ? "{}" : Json.Write(answer);
                store.Keep();
                Pushes.Deliver();
                return text;
            }
            catch (Exception error)
            {
                store.Forget();
                Pushes.Forget();
                // The copy of the file takes its place, or else a new one.
                if (error is not Damaged || tries > 2)
                    return Refuse(asked, error);
            }
    }

    public void Dispose() => store.Dispose();

    private static string Refuse(Asked asked, Exception error)
    {
        var refused = error as Refused;
        if (refused == null)
            Log.Exception(error);
        else if (refused.Message != "")
            Log.Warn($"{asked.Path}: {refused.Message}");
        return Json.Write(new ErrorData { error = (int)(refused?.Code ?? Code.Broken), value = refused?.Value });
    }

    private object? Handle(Asked asked)
    {
        if (!sessions.TryGetValue(asked.Session, out var id))
            throw new Refused(Code.NoSession);
        if (paths.TryGetValue(asked.Path, out var handle))
            return handle(new Request(asked, store.FindPlayer(id) ?? throw new Refused(Code.NoSession), store, data, Pushes, random, Now, development));
        if (missing.Add(asked.Path))
            Log.Warn($"The local server has no answer for {asked.Path} yet.");
        return null;
    }

    private AuthData LogIn(Asked asked)
    {
        var device = asked.Text("auth_id");
        if (device == "")
            throw new Refused(Code.Senseless, "a login without a device");
        var player = store.PlayerOf(device, random, Now);
        if (player.Language == "")
            player.Language = Config.getLanguagesList().Find(code => code == asked.Text("lang")) ?? "EN";
        // A player's requests under way stay valid when the game logs in again.
        var session = sessions.FirstOrDefault(session => session.Value == player.Id).Key;
        if (session == null)
            sessions[session = RandomNumberGenerator.GetHexString(32, lowercase: true)] = player.Id;
        return new AuthData { sid = session, lang = player.Language, prf_id = player.Id };
    }

    private int Now => (int)clock.GetUtcNow().ToUnixTimeSeconds();
}
