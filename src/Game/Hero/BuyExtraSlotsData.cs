namespace Game.Hero;

/// <summary>Answer of buying inventory cells.</summary>
public class BuyExtraSlotsData
{
    public int invent_limit;
    public int invent_buy_cnt;
    public int coins = -1;
    public int ruby = -1;
}
