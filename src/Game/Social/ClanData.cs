namespace Game.Social;

public class ClanData
{
    /// <summary>The place in the list shown now.</summary>
    public int idx;

    public int id;

    /// <summary>The id shown to players.</summary>
    public string id_base = "";

    public string name = "";
    public string descr = "";
    public int level;
    public string icon = "1,1,1,#FFFFFF,#FFFFFF";
    public string region = "";
    public int users;
    public int maxUsers = 20;
    public int power;
    public int bwins;

    /// <summary>"public", "request" or "private".</summary>
    public string type = "public";

    public int min_level;
    public int online;
    public bool no_join;
    public ClanChestData chest = new();
}
