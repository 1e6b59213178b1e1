using System.Net.ServerSentEvents;
using System.Runtime.CompilerServices;

namespace LocalServer;

/// <summary>Runs the game server and the content server inside the game. They can be reached from this machine only.</summary>
public sealed class LocalGame
{
    /// <summary>Time between two calls of <see cref="GameServer.Beat"/> while a game listens.</summary>
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(1);

    private readonly Front front;
    private readonly Turns turns;
    private readonly Task<GameServer> server;

    private LocalGame(Front front, Turns turns, Task<GameServer> server) => (this.front, this.turns, this.server) = (front, turns, server);

    /// <summary>URL without a slash at its end, such as "http://127.0.0.1:5000".</summary>
    public string Address => front.Address;

    /// <summary>Returns at once. Requests can be sent from then on; they wait until the server is ready.</summary>
    /// <param name="data">The server's own folder, for saved games.</param>
    /// <param name="contentFolder">The folder with the subfolders "static" and "locale".</param>
    /// <param name="random">Source of all random results. Tests pass one with a fixed seed.</param>
    /// <param name="development">Allows the requests of <see cref="DevelopmentPaths"/>.</param>
    public static LocalGame Start(DataFolder data, string contentFolder, TimeProvider? clock = null, Random? random = null, bool development = false)
    {
        var paths = AllPaths.Table;
        var turns = new Turns();
        var content = new Content(contentFolder);
        var server = turns.Take(() =>
        {
            AppSettings.Serve(new DataFolder(content.Static));
            var store = new Store(data);
            store.Open();
            return new GameServer(paths, store, data, clock ?? TimeProvider.System, random ?? new Random(), development);
        });
        return new LocalGame(new Front(content, async asked =>
        {
            var game = await server;
            return await turns.Take(() => game.Answer(asked));
        }, end => Listen(server, turns, end)), turns, server);
    }

    /// <summary>Answers pending requests first. A crash loses nothing either, as each request saves its changes.</summary>
    public void Stop()
    {
        front.Stop();
        turns.End();
        if (server.IsCompletedSuccessfully)
            server.Result.Dispose();
    }

    private static async IAsyncEnumerable<SseItem<string>> Listen(Task<GameServer> server, Turns turns, [EnumeratorCancellation] CancellationToken end)
    {
        var game = await server;
        var pushes = game.Pushes;
        var messages = await turns.Take(pushes.Open);
        await using var heart = game.Clock.CreateTimer(_ => turns.Take(game.Beat), null, Pause, Pause);
        try
        {
            await foreach (var message in messages.ReadAllAsync(end))
                yield return message;
        }
        finally
        {
            await turns.Take(() => pushes.Close(messages));
        }
    }
}
