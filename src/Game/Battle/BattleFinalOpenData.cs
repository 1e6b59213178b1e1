namespace Game;

/// <summary>How a fight has ended, for the screen that shows what it has brought.</summary>
public class BattleFinalOpenData(bool win, int winner_health, BattleData battleData, string battle_hash) : OpenDataPopup
{
    /// <summary>Names an interactive fight when its result is reported.</summary>
    public string battle_hash = battle_hash;

    public bool win = win;

    /// <summary>What the winner has left, whoever it is.</summary>
    public int winner_health = winner_health;

    public BattleData battleData = battleData;
}
