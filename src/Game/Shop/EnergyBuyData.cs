namespace Game.Shop;

/// <summary>Answer of an energy refill.</summary>
public class EnergyBuyData
{
    public EnergyData? energy;

    // The new balances; below 0 they stay as they are.
    public int coins = -1;
    public int ruby = -1;

    public int tokens_add;
}
