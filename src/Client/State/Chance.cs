namespace Client;

public static class Chance
{
    /// <summary>
    /// For all that the game decides without the server, such as effects, sounds and the fights that it computes. Tests
    /// replace it.
    /// </summary>
    public static Random Random { get; set; } = Random.Shared;

    extension(Misc)
    {
        /// <summary>True with a chance of so many percent.</summary>
        public static bool isVarChance(int chance) => Misc.isVarChance(chance, Random);
    }
}
