namespace Game.Social;

/// <summary>The player's clan in the profile; a fresh record means no clan.</summary>
public class ClanProfileData
{
    public int id;
    public string name = "";
    public int priv_lvl;
    public string icon = "1,1,1,#FFFFFF,#FFFFFF";
    public ClanChestData chest = new();
}
