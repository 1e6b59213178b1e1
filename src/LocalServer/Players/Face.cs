namespace LocalServer;

/// <summary>
/// What lists show of a player. Those of the computer are no more than this, by the thousand, until somebody looks at one:
/// then his hero is made from it, with his number as the seed, and so always the same.
/// </summary>
internal sealed class Face
{
    public string Nick = "";
    public string Country = "";
    public string Skin = "";
    public int Level = 1;

    /// <summary>See <see cref="Player.Power"/>; 0 for those of the computer, who are as strong as their level, and some a little more.</summary>
    public int Power;

    /// <summary>How many percent stronger than his level a player of the computer has become by training.</summary>
    public int Training;

    /// <summary>See <see cref="Player.Wins"/>.</summary>
    public int Wins;

    /// <summary>Strength to compare players by.</summary>
    public int Strength
    {
        get
        {
            if (Power > 0)
                return Power;
            var own = Opponents.ForHero(Level).base_vars;
            return (int)((own.attack + own.health) * (100 + Training) / 100);
        }
    }

    /// <summary>See <see cref="Player.Clan"/>.</summary>
    public int Clan;
}
