using System.Net.ServerSentEvents;
using System.Security.Cryptography;
using System.Threading.Channels;

namespace LocalServer;

/// <summary>
/// What players are told without having asked. A game that listens gets a token first; with it the player who has logged
/// in there claims the messages. Who doesn't listen misses them, so a message only says where news are to be had.
/// </summary>
internal sealed class Pushes
{
    private const int MostWaiting = 100;

    private readonly List<Listener> listeners = [];
    private readonly List<(int Player, string Message)> unsent = [];

    /// <summary>Tells a player something once the request is kept, or never if it fails.</summary>
    /// <param name="keyword">"Clan_message", "Clan_data" and others: what the game does on each is its own business.</param>
    /// <param name="data">The record that belongs to the keyword.</param>
    public void Send(int player, string keyword, object? data = null)
    {
        if (Reaches(player))
            unsent.Add((player, Json.Write(new Dictionary<string, string>
            {
                ["keyword"] = keyword,
                ["data_str"] = data == null ? "" : Json.Write(data),
            })));
    }

    /// <summary>The players who listen now.</summary>
    public IEnumerable<int> Players => listeners.Select(static listener => listener.Player).Where(static player => player != 0).Distinct();

    public bool Reaches(int player) => listeners.Exists(listener => listener.Player == player);

    /// <summary>Gives a player the messages of the game that holds this token.</summary>
    public void Claim(string token, int player) => listeners.Find(listener => listener.Token == token)?.Player = player;

    public void Deliver()
    {
        foreach (var (player, message) in unsent)
            foreach (var listener in listeners)
                if (listener.Player == player)
                    listener.Messages.Writer.TryWrite(new SseItem<string>(message));
        unsent.Clear();
    }

    public void Forget() => unsent.Clear();

    public ChannelReader<SseItem<string>> Open()
    {
        var listener = new Listener(RandomNumberGenerator.GetHexString(32, lowercase: true));
        listener.Messages.Writer.TryWrite(new SseItem<string>(listener.Token, "token"));
        listeners.Add(listener);
        return listener.Messages.Reader;
    }

    /// <returns>Whether it was open.</returns>
    public bool Close(ChannelReader<SseItem<string>> messages) => listeners.RemoveAll(listener => listener.Messages.Reader == messages) > 0;

    private sealed record Listener(string Token)
    {
        public int Player { get; set; }

        public Channel<SseItem<string>> Messages { get; } =
            Channel.CreateBounded<SseItem<string>>(new BoundedChannelOptions(MostWaiting) { FullMode = BoundedChannelFullMode.DropOldest });
    }
}
