using System.Net.ServerSentEvents;
using System.Runtime.CompilerServices;

namespace LocalServer;

/// <summary>
/// The game server and the content server of a game that is played on one machine. It listens on the loopback only.
/// </summary>
public sealed class LocalGame
{
    /// <summary>Between two beats of the server's heart, which beats while a game listens.</summary>
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(1);

    private readonly Front front;
    private readonly Turns turns;
    private readonly Task<GameServer> server;

    private LocalGame(Front front, Turns turns, Task<GameServer> server) => (this.front, this.turns, this.server) = (front, turns, server);

    /// <summary>What comes before the paths, without a slash at its end.</summary>
    public string Address => front.Address;

    /// <summary>Returns at once: the address is taken, and requests wait until the server behind it is up.</summary>
    /// <param name="data">Where the players are kept: a folder of the server's own.</param>
    /// <param name="contentFolder">The folder that holds "static" and "locale".</param>
    /// <param name="random">Decides all that is left to luck.</param>
    /// <param name="development">Answers what only those may ask for who work on the game.</param>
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

    /// <summary>Requests under way are answered first. What players did is kept already, so a crash is no worse.</summary>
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
