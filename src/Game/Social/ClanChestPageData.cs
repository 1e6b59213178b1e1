namespace Game.Social;

public class ClanChestPageData
{
    public int id;
    public int priv_lvl;
    public ClanChestData? chest;
}
