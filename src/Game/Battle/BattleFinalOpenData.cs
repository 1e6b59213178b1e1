namespace Game;

/// <summary>How a fight has ended, for the screen that shows what it brings.</summary>
public class BattleFinalOpenData : OpenDataPopup
{
    /// <summary>Names the fight to the server.</summary>
    public string battle_hash = "";

    public bool win;

    /// <summary>What the winner has left, whoever it is.</summary>
    public int winner_health;

    public BattleData? battleData;

    public BattleFinalOpenData(bool win, int winner_health, BattleData battleData, string battle_hash)
    {
        this.win = win;
        this.winner_health = winner_health;
        this.battleData = battleData;
        this.battle_hash = battle_hash;
    }
}
