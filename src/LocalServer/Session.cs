namespace LocalServer;

/// <summary>A player who has logged in.</summary>
internal sealed class Session(int player)
{
    public int Player => player;

    /// <summary>
    /// <see cref="DailyQuests.States"/> at the last answer. If they have changed since, in whatever way, and a reward waits, the
    /// answer lights the game's red dot.
    /// </summary>
    public string QuestStates { get; set; } = "";

    /// <summary>
    /// Changes registered by <see cref="Request.BeforeNextRequest"/> that aren't saved yet, with the idempotency keys of their
    /// requests.
    /// </summary>
    public List<(string IdempotencyKey, Action<Player> Change)> DeferredChanges { get; } = [];

    /// <summary>
    /// How many of <see cref="DeferredChanges"/>, counted from the first, a later request has followed. The game has got the
    /// answers that they belong to.
    /// </summary>
    public int DueChanges { get; set; }
}
