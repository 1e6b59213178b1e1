using System.Net.ServerSentEvents;
using System.Text.Json.Nodes;
using System.Threading.Channels;

namespace LocalServer.Tests;

/// <summary>Base class for tests with several players who get push messages. Only the test moves the clock.</summary>
public abstract class PushServerTest : IDisposable
{
    private const string ChangePath = "test/change";

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("players");
    private readonly Clock clock = new();
    private readonly Dictionary<string, Client> clients = [];
    private readonly GameServer server;
    private Action<Player, Store> change = static (_, _) => { };

    protected PushServerTest(bool hasComputerPlayers = false)
    {
        AppSettings.Open(new DataFolder(Path.Combine(AppContext.BaseDirectory, "content", "static")));
        var data = new DataFolder(folder.FullName);
        var paths = AllPaths.Join(AllPaths.Table, new PathTable
        {
            [ChangePath] = request =>
            {
                change(request.Player, request.Store);
                return null;
            },
        });
        server = new GameServer(paths, new Store(data), data, clock, new Random(1), development: false)
        {
            HasComputerPlayers = hasComputerPlayers,
        };
    }

    public void Dispose()
    {
        server.Dispose();
        folder.Delete(recursive: true);
        GC.SuppressFinalize(this);
    }

    protected int Now => (int)clock.Now.ToUnixTimeSeconds();

    protected void AdvanceClock(int seconds) => clock.Now += TimeSpan.FromSeconds(seconds);

    /// <returns>False if nothing was due yet.</returns>
    protected bool Tick() => server.Tick();

    private protected void Change(Client client, Action<Player> change) => Change(client, (player, _) => change(player));

    /// <summary>Changes a player directly, in place of requests that aren't part of the test.</summary>
    private protected void Change(Client client, Action<Player, Store> change)
    {
        this.change = change;
        Assert.Equal(0, client.GetError(ChangePath));
    }

    private protected Client LogIn(string device)
    {
        if (!clients.TryGetValue(device, out var client))
            clients[device] = client = new Client(server, device);
        return client;
    }

    /// <returns>The clan's id.</returns>
    private protected int FoundClan(Client client, params (string, string)[] changed)
    {
        Change(client, static player => player.Wallet.coins = AppSettings.clans.clan_creation_price);
        return client.Ask<ClanCreateData>("clans/create", FoundingForm(changed)).id;
    }

    /// <summary>The form that founds a clan, with some fields changed.</summary>
    protected static (string, string)[] FoundingForm(params (string Field, string Value)[] changed)
    {
        const string usual = "name=Öfen <b>{0}&descr=&type=public&min_level=0&icon=1,3,5,#107a95,#ff8000&region=DE";
        var form = ParseForm(usual).ToDictionary(static field => field.Item1, static field => field.Item2);
        foreach (var (field, value) in changed)
            form[field] = value;
        return [.. form.Select(static field => (field.Key, field.Value))];
    }

    /// <summary>Converts "name=value&amp;name=value" to the fields of a form.</summary>
    internal static (string, string)[] ParseForm(string fields)
    {
        var pairs = fields.Split('&', StringSplitOptions.RemoveEmptyEntries).Select(static field => field.Split('='));
        return [.. pairs.Select(static pair => (pair[0], pair[1]))];
    }

    private protected sealed class Client
    {
        private readonly GameServer server;
        private readonly string session;
        private readonly ChannelReader<SseItem<string>> messages;

        public Client(GameServer server, string device)
        {
            this.server = server;
            var answer = server.LogIn(device);
            (session, Id, messages) = (answer.sid, answer.prf_id, server.Pushes.Subscribe());
            Assert.True(messages.TryRead(out var token));
            GetError("main/set_apns_token", ("token", token.Data));
        }

        public int Id { get; }

        /// <summary>The last chat message that was pushed.</summary>
        public ClanMessageData LastChatMessage { get; private set; } = new();

        public ClanProfileData Clan => Ask<MainData>("main").clan;

        public T Ask<T>(string path, params (string, string)[] form) where T : class => Ask<T>(path, "", form);

        /// <param name="idempotencyKey">Idempotency key: a request with the same one counts as repeated.</param>
        public T Ask<T>(string path, string idempotencyKey, params (string, string)[] form) where T : class
        {
            var fields = form.ToDictionary(static field => field.Item1, static field => field.Item2);
            return Json.Read<T>(server.Answer(new RawRequest(session, path, fields, idempotencyKey)))!;
        }

        /// <summary>The error code of the answer, 0 for none.</summary>
        public int GetError(string path, params (string, string)[] form) => Ask<ErrorData>(path, form).error;

        /// <summary>Types or keywords of the messages that have arrived since the last call, joined by spaces.</summary>
        public string TakeMessages()
        {
            var words = new List<string>();
            while (messages.TryRead(out var message))
            {
                var news = JsonNode.Parse(message.Data)!;
                var (keyword, data) = ((string)news["keyword"]!, (string)news["data_str"]!);
                if (keyword == "Clan_message")
                    LastChatMessage = Json.Read<ClanMessageData>(data)!;
                words.Add((data == "" ? null : (string?)JsonNode.Parse(data)!["type"]) ?? keyword);
            }
            return string.Join(' ', words);
        }
    }

    private sealed class Clock : TimeProvider
    {
        public DateTimeOffset Now = DateTimeOffset.FromUnixTimeSeconds(1_900_000_000);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
