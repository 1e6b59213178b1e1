namespace Game.Social;

/// <summary>The player's clan with its members and the latest messages.</summary>
public class MyClanData
{
    public int id;
    public int priv_lvl;
    public ClanData? clan;
    public List<ClanUserData>? users;

    /// <summary>Newest first.</summary>
    public List<ClanMessageData>? messages;

    public List<ClanInvitationData>? invitations;

    /// <summary>Seconds until the player may ask the clan for energy again.</summary>
    public int energy_stamp;

    /// <summary>The energy requests that the player has answered.</summary>
    public int[] energy_cms_ids = [0];
}
