namespace Game.Battle;

/// <summary>A fight as the server sends it: the fighters' looks, the steps of a fight it has computed, the awards.</summary>
public class BattleData
{
    public string? gameId;
    public int rivalId;
    public string? gameType;

    /// <summary>"normal" replays the <see cref="timeline"/>; "interactive" lets the client compute each step.</summary>
    public string battleType = "normal";

    public string? location;

    /// <summary>The flying bonuses: kinds, each with an optional ":value", joined by commas.</summary>
    public string bonus = "";

    public bool rage_at_start;
    public List<BattleStep>? timeline;

    /// <summary>The player's hero, then the opponent.</summary>
    public List<PlayerParams>? players;

    public BattleRewards? rewards;

    /// <summary>What the flying bonuses brought; the client's own.</summary>
    public BattleRewards collectedBonuses = new();

    public bool isIntro;

    /// <summary>A knock-out may end the fight.</summary>
    public bool allowDie = true;

    public bool win;
    public int premium;
    public int tokens_add;
    public bool finished;
}
