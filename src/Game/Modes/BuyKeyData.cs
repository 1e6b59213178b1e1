namespace Game.Modes;

public class BuyKeyData
{
    public int ruby = -1;
    public int key_add;
    public string key = "";
}
