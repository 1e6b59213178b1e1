namespace LocalServer;

/// <summary>
/// Measures a player's strength by simulated fights: it is that of a computer player against whom he wins half of them. The power
/// of his gear isn't enough, as it leaves out pets, runes, talents and much else.
/// </summary>
internal static class Sparring
{
    private const int SearchSteps = 9, FightsPerStep = 15;

    /// <summary>Limits of a player's strength, as multiples of what is usual at his level.</summary>
    private const float MinFactor = 0.1f, MaxFactor = 10;

    /// <returns>Comparable with <see cref="Face.Strength"/>.</returns>
    public static float MeasureStrength(Request request)
    {
        var (player, store) = (request.Player, request.Store);
        var (id, face) = store.GetComputerFaces().MinBy(known => Math.Abs(known.Value.Level - player.Level));
        var partner = store.FindHero(id)!;
        var (weaker, stronger) = (MinFactor, MaxFactor);
        for (var step = 0; step < SearchSteps; step++)
        {
            var strength = MathF.Sqrt(weaker * stronger);
            if (WinsMostFights(request, partner, strength))
                weaker = strength;
            else
                stronger = strength;
        }
        return face.Strength * MathF.Sqrt(weaker * stronger);
    }

    /// <summary>
    /// True if the player wins most fights against the partner, whose strength is multiplied by <paramref name="strength"/>.
    /// </summary>
    private static bool WinsMostFights(Request request, Player partner, float strength)
    {
        var (hero, other) = (Side.Of(request.Player, request.Now), Side.Of(partner, request.Now));
        other.Contender.Strengthen((strength - 1) * 100, (strength - 1) * 100);
        var match = new Match(hero, other);
        var (heroFighter, opponentFighter) = (match.Hero.Contender.ToFighter(), match.Opponent.Contender.ToFighter());
        return Enumerable.Range(0, FightsPerStep).Count(_ => new BattleTimeline(heroFighter, opponentFighter, bossBattle: false, request.Random).Health.HasHeroWon) > FightsPerStep / 2;
    }
}
