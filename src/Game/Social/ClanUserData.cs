namespace Game.Social;

public class ClanUserData
{
    public int idx;
    public int id;
    public string nick = "";
    public int level;
    public int league;
    public string country = "";

    /// <summary>0 for a member up to 3 for the leader.</summary>
    public int priv_lvl;

    public int power;
    public int bwins;

    /// <summary>The first is 1 while the member is online.</summary>
    public int[] online = [0, 0];
}
