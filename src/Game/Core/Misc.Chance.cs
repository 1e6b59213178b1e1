namespace Game.Core;

public static partial class Misc
{
    /// <summary>Every roll of the game draws here, one number each, so that a seeded one makes a run repeatable.</summary>
    public static Random random = Random.Shared;

    /// <summary>Whether a chance in percent comes true.</summary>
    public static bool isVarChance(int chance) =>
        chance > 0 && Math.Min(chance, 100) * 100 >= random.Next(1, 10001);
}
