namespace Rules;

public static partial class Misc
{
    /// <summary>
    /// A percentage of a value, as a whole number. Screens and fights have to show the same number, but add up percentages in
    /// different orders. So the percentage is rounded to two decimals first.
    /// </summary>
    public static float GetPercent(float value, float percent) => MathF.Round(value / 100 * MathF.Round(percent, 2));

    /// <summary>
    /// True with a probability of <paramref name="chance"/> percent. Takes one random number, or none if the chance is 0.
    /// </summary>
    public static bool isVarChance(int chance, Random random) =>
        chance > 0 && Math.Min(chance, 100) * 100 >= random.Next(1, 10001);
}
