namespace Game.Modes;

/// <summary>The strength of each weakening that can be bought against a boss.</summary>
public class BossBattleWeakings
{
    public int health_reduction;
    public int attack_reduction;
    public int null_buff;
}

/// <summary>The coin price of a weakening; the list of prices decides which ones are offered.</summary>
public class BossBattleWeakingPrice
{
    public string keyword = "";
    public int price;
}
