namespace Rules;

public static partial class Misc
{
    /// <summary>Whether a chance in percent comes true. It draws one number, so that a seeded source makes a run repeatable.</summary>
    public static bool isVarChance(int chance, Random random) =>
        chance > 0 && Math.Min(chance, 100) * 100 >= random.Next(1, 10001);
}
