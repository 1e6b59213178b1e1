namespace Game.Social;

public class ClanLeaveData
{
    public bool leave;

    /// <summary>The clan was dissolved with the player's leaving.</summary>
    public bool destroy;
}
