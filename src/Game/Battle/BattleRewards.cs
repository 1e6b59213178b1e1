namespace Game.Battle;

public class BattleRewards
{
    public int coins;
    public int ruby;
    public int energy;
    public int expa;
    public int stars;
    public int cups;
    public int crystals;
    public int bonus_coins;
    public int tokens_add;

    /// <summary>The level was cleared for the first time.</summary>
    public bool first_round = true;
}
