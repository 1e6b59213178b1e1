namespace LocalServer;

internal sealed partial class Player
{
    /// <summary>The player by whose invitation this one has come; 0 without one.</summary>
    public int InvitedBy;

    /// <summary>Those who have come by this player's invitation.</summary>
    public List<int> Invited = [];
}
