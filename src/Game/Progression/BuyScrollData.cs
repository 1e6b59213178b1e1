namespace Game.Progression;

public class BuyScrollData
{
    public int ruby = -1;
    public int scroll_add;
    public string rarity = "";
}
