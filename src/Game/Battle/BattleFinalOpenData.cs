namespace Game;

/// <summary>The result of a fight, for the screen that shows it.</summary>
public class BattleFinalOpenData : OpenDataPopup
{
    /// <summary>Identifies the fight to the server.</summary>
    public string battle_hash = "";

    public bool win;

    /// <summary>Health left to the winner, who may be the opponent.</summary>
    public int winner_health;

    public BattleData? battleData;

    /// <summary>The player had bombs and potions, but used none.</summary>
    public bool forgotActions;

    public BattleFinalOpenData(bool win, int winner_health, BattleData battleData, string battle_hash)
    {
        this.win = win;
        this.winner_health = winner_health;
        this.battleData = battleData;
        this.battle_hash = battle_hash;
    }
}
