namespace Rules;

public static partial class Misc
{
    /// <summary>
    /// What a percentage makes of a value. Screens and fights must agree to the last digit, so both ask here; and as they have
    /// added up the percentage in different orders, what is beyond its second decimal place doesn't count.
    /// </summary>
    public static float GetPercent(float value, float percent) => MathF.Round(value / 100 * MathF.Round(percent, 2));

    /// <summary>What a fighter has left of his attack or health: the same number before the fight, in it and on the server.</summary>
    public static float Weakened(float value, float percent) => MathF.Max(1, MathF.Round(value - value / 100 * MathF.Round(percent, 2)));

    /// <summary>Whether a chance in percent comes true. It draws one number, so that a seeded source makes a run repeatable.</summary>
    public static bool isVarChance(int chance, Random random) =>
        chance > 0 && Math.Min(chance, 100) * 100 >= random.Next(1, 10001);
}
