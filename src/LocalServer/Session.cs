namespace LocalServer;

/// <summary>A player who has logged in.</summary>
internal sealed class Session(int player)
{
    public int Player => player;

    /// <summary>See <see cref="Request.ShowOnce"/>.</summary>
    public List<Action<Player>> Shown { get; } = [];
}
