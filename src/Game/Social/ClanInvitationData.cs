namespace Game.Social;

/// <summary>A clan that invites the player.</summary>
public class ClanInvitationData
{
    public int id;
    public string name = "";
    public int level;
    public string icon = "1,1,1,#FFFFFF,#FFFFFF";
    public string region = "";
    public int users;
    public int maxUsers = 20;
    public int power;
}
