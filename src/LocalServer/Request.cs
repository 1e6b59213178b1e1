using System.Globalization;

namespace LocalServer;

/// <summary>A player's request, with everything that is needed to answer it.</summary>
/// <param name="Pushes">Sends push messages to players.</param>
/// <param name="Presence">Knows which players are online.</param>
/// <param name="Random">Source of all random results.</param>
/// <param name="Now">
/// Server time in seconds since 1970. Nothing counts down in the background: what takes time is computed from this at each
/// request.
/// </param>
/// <param name="IsDevelopment">The server was started for development, which allows <see cref="DevelopmentPaths"/>.</param>
internal sealed record Request(
    RawRequest Raw,
    Player Player,
    Store Store,
    DataFolder Data,
    Pushes Pushes,
    Presence Presence,
    Random Random,
    int Now,
    bool IsDevelopment)
{
    /// <summary>Red dots that this answer switches on, named as in the game's IndicatorsData.</summary>
    public HashSet<string> RedDots { get; } = [];

    /// <summary>See <see cref="BeforeNextRequest"/>.</summary>
    public List<Action<Player>> DeferredChanges { get; } = [];

    /// <summary>
    /// Registers a change that is made before the player's next request, usually to clear what this answer shows. If the answer
    /// is lost and the game repeats the request, the change isn't made. It is saved with the next request that changes the
    /// player, or when the server stops: requests that only read save nothing, and so work on a full disk.
    /// </summary>
    public void BeforeNextRequest(Action<Player> change) => DeferredChanges.Add(change);

    /// <summary>The value of a form field, "" if it is missing.</summary>
    public string Text(string field) => Raw.Text(field);

    /// <summary>The value of a form field as a number, 0 if it is missing or not a whole number.</summary>
    public int Number(string field) =>
        int.TryParse(Text(field), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
