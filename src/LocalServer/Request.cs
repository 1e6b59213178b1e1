using System.Globalization;

namespace LocalServer;

/// <summary>What a player asks for, with all that an answer may need.</summary>
/// <param name="Pushes">Tells other players of what has happened.</param>
/// <param name="Presence">Knows who is playing now.</param>
/// <param name="Random">Decides all that is left to luck.</param>
/// <param name="Now">The server's time in seconds. Nothing runs by itself: what takes time is worked out from it.</param>
/// <param name="Development">Whoever asks works on the game.</param>
internal sealed record Request(Asked Asked, Player Player, Store Store, DataFolder Data, Pushes Pushes, Presence Presence, Random Random, int Now, bool Development)
{
    /// <summary>Red dots that this answer switches on in the game, named as in its IndicatorsData.</summary>
    public HashSet<string> RedDots { get; } = [];

    /// <summary>What this answer changes from the player's next request on.</summary>
    public List<Action<Player>> Shown { get; } = [];

    /// <summary>
    /// Takes back what this answer shows, so that the next one doesn't show it again. It is kept with the player's next
    /// change: reading alone keeps nothing, and so works on a full disk.
    /// </summary>
    public void ShowOnce(Action<Player> takeBack) => Shown.Add(takeBack);

    /// <summary>The text of a field of the form, "" without it.</summary>
    public string Text(string field) => Asked.Text(field);

    /// <summary>The whole number in a field of the form, 0 without one.</summary>
    public int Number(string field) =>
        int.TryParse(Text(field), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
