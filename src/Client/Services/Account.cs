namespace Client;

/// <summary>
/// An account of another service. The token gives access to it, so <see cref="ToString"/> leaves it out: it must not be logged.
/// </summary>
public sealed record Account(string UserId, string IdToken)
{
    public override string ToString() => nameof(Account);
}
