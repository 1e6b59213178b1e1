namespace Game;

public static class MiscChance
{
    /// <summary>The client's own rolls: what is only seen or heard, and fights that no server counts.</summary>
    public static Random Random { get; set; } = Random.Shared;

    extension(Misc)
    {
        /// <summary>Whether a chance in percent comes true.</summary>
        public static bool isVarChance(int chance) => Misc.isVarChance(chance, Random);
    }
}
