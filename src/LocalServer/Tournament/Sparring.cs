namespace LocalServer;

/// <summary>
/// Finds out how strong a player is by the only true measure, his fights: as strong as a player of the computer whom he
/// beats every other time. What he wears tells less, for half of what helps him isn't in it.
/// </summary>
internal static class Sparring
{
    private const int Rounds = 9, Fights = 15;

    /// <summary>Nobody is further from what is usual at his level.</summary>
    private const float Least = 0.1f, Most = 10;

    /// <returns>In the measure of <see cref="Face.Strength"/>.</returns>
    public static float Measure(Request request)
    {
        var (player, store) = (request.Player, request.Store);
        var (id, face) = store.GetComputerFaces().MinBy(known => Math.Abs(known.Value.Level - player.Level));
        var partner = store.FindHero(id)!;
        var (weaker, stronger) = (Least, Most);
        for (var round = 0; round < Rounds; round++)
        {
            var strength = MathF.Sqrt(weaker * stronger);
            if (Beats(request, partner, strength))
                weaker = strength;
            else
                stronger = strength;
        }
        return face.Strength * MathF.Sqrt(weaker * stronger);
    }

    /// <summary>Whether the player wins most fights against somebody so many times as strong as the partner.</summary>
    private static bool Beats(Request request, Player partner, float strength)
    {
        var (hero, other) = (Side.Of(request.Player, request.Now), Side.Of(partner, request.Now));
        other.Contender.Strengthen((strength - 1) * 100, (strength - 1) * 100);
        var match = new Match(hero, other);
        var (own, his) = (match.Hero.Contender.ToFighter(), match.Opponent.Contender.ToFighter());
        return Enumerable.Range(0, Fights).Count(_ => new BattleTimeline(own, his, bossBattle: false, request.Random).Health.Won) > Fights / 2;
    }
}
