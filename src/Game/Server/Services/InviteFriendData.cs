namespace Game.Server.Services;

/// <summary>Answer of "social/invite_friend".</summary>
public class InviteFriendData
{
    /// <summary>Which text goes with the link.</summary>
    public string key = "";

    /// <summary>The player's referral id.</summary>
    public string uuid = "";
}
