namespace LocalServer;

/// <summary>
/// The last fight that a player has begun. It is saved until the next one, as the game may report its result late or twice.
/// </summary>
internal sealed class Fight
{
    /// <summary>Random key by which the game reports the result; "" for a fight that only the server has computed.</summary>
    public string Hash = "";

    /// <summary>A key of <see cref="GameType.All"/>.</summary>
    public string Type = "";

    /// <summary>Id of the level, the boss or the opponent in a tour; "" in other game types.</summary>
    public string Key = "";

    /// <summary>Both fighters' health at the start, which limits the results that can be reported.</summary>
    public int HeroHealth;
    public int OpponentHealth;

    /// <summary>Bonuses that the player can still collect, in the form of <see cref="LocalServer.Bonuses.Draw"/>.</summary>
    public List<string> Bonuses = [];

    public List<string> Collected = [];

    /// <summary>The player has bought a second life.</summary>
    public bool Revived;

    /// <summary>Null until the fight has ended.</summary>
    public BattleRewards? Rewards;

    /// <summary>The extra coins for watching a video were collected.</summary>
    public bool Doubled;

    /// <summary>
    /// True if the fight can have had this result. Both fighters may fall at once: then the player has won, with a health of 0.
    /// </summary>
    public bool IsPlausible(BattleFinalData result) => result.battle_res switch
    {
        "win" => result.winner_health >= 0 && result.winner_health <= HeroHealth,
        "lose" => result.winner_health > 0 && result.winner_health <= OpponentHealth,
        _ => false,
    };
}
