namespace LocalServer;

/// <summary>What the server keeps of a fight that the player's game plays out, until it has heard the end of it.</summary>
internal sealed class Fight
{
    public string Hash = "";

    /// <summary>The game type.</summary>
    public string Type = "";

    /// <summary>The level, where there are levels.</summary>
    public string Key = "";

    public int HeroHealth;
    public int OpponentHealth;

    /// <summary>The flying bonuses, as the document names them: those to be had, and those the player has.</summary>
    public List<string> Bonuses = [];

    public List<string> Collected = [];

    /// <summary>A second life was paid for.</summary>
    public bool Revived;

    /// <summary>What it has brought; none until it has ended.</summary>
    public BattleRewards? Rewards;

    /// <summary>The extra coins were taken, too.</summary>
    public bool Doubled;

    /// <summary>Whether it can have ended like this. Both may fall at once, and then the player has won.</summary>
    public bool CanEnd(BattleFinalData result) => result.battle_res switch
    {
        "win" => result.winner_health >= 0 && result.winner_health <= HeroHealth,
        "lose" => result.winner_health > 0 && result.winner_health <= OpponentHealth,
        _ => false,
    };
}
