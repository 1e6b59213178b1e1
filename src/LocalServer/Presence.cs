namespace LocalServer;

/// <summary>
/// Knows who is online: players who have sent a request lately, and computer players at certain times. The game of a clan member
/// sends requests by itself, as it reloads the chat.
/// </summary>
internal sealed class Presence
{
    /// <summary>
    /// Seconds after the last request until a player counts as offline. A fight sends none and may take that long.
    /// </summary>
    public const int OnlineSeconds = 180;

    private readonly Dictionary<int, int> lastSeen = [];

    public void SetLastSeen(int player, int now) => lastSeen[player] = now;

    public bool IsOnline(int player, int now)
    {
        if (ComputerPlayers.IsComputer(player))
            return Personality.IsOnline(player, now);
        return lastSeen.TryGetValue(player, out var last) && Math.Abs(now - last) < OnlineSeconds;
    }
}
