namespace LocalServer;

/// <summary>A player who has logged in.</summary>
internal sealed class Session(int player)
{
    public int Player => player;

    /// <summary>See <see cref="Request.ShowOnce"/>; each with the word of its request.</summary>
    public List<(string Word, Action<Player> TakeBack)> Shown { get; } = [];
}
