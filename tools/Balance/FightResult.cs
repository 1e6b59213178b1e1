namespace Balance;

/// <summary>The end and the course of a simulated fight.</summary>
/// <param name="Health">Health of both fighters at the end.</param>
/// <param name="Seconds">Time that the game takes to show the fight.</param>
/// <param name="Strikes">Number of strikes by both fighters.</param>
/// <param name="Hits">Number of strikes that have cost the hero health.</param>
/// <param name="HeavyHits">Number of those that have cost more than a third of his full health.</param>
internal record FightResult(BattleHealth Health, float Seconds, int Strikes, int Hits, int HeavyHits);
