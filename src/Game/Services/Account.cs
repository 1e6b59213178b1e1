namespace Game;

/// <summary>An account of another service. Whoever has the token can act as its owner: it never gets into the log.</summary>
public sealed record Account(string UserId, string IdToken)
{
    public override string ToString() => nameof(Account);
}
