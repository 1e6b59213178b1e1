namespace LocalServer;

/// <summary>Who is playing now: whoever has asked for something lately, as a game in a clan does by itself.</summary>
internal sealed class Presence
{
    /// <summary>In seconds: as long as a fight may take.</summary>
    private const int Lately = 180;

    private readonly Dictionary<int, int> seen = [];

    public void Note(int player, int now) => seen[player] = now;

    public bool IsHere(int player, int now) => seen.TryGetValue(player, out var last) && Math.Abs(now - last) < Lately;
}
