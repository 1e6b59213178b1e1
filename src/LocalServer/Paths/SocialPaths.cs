using System.Globalization;

namespace LocalServer;

/// <summary>Friends: a player's friends are those who have come by his invitation, and whoever has invited him.</summary>
internal static class SocialPaths
{
    public static readonly PathTable Table = new()
    {
        { "social/invite_friend", Invite },
        { "social/check_deeplink", AcceptInvitation },
    };

    /// <summary>The link of an invitation names the player by the id that he shows to others.</summary>
    private static InviteFriendData Invite(Request request) =>
        new() { key = "invite", uuid = request.Player.Profile().id_enc };

    /// <summary>
    /// A new player has come by an invitation. The game says so at each profile load until he has a name; it counts once.
    /// </summary>
    private static DynamicLinkCheckData AcceptInvitation(Request request)
    {
        var player = request.Player;
        if (player.Nick != NewPlayer.Nick || FindInviter(request) is not { } friend || friend == player
            || friend.InvitedBy == player.Id || (player.InvitedBy != 0 && player.InvitedBy != friend.Id))
            return new();
        player.InvitedBy = friend.Id;
        // Who has started anew knows nothing of it, but his friend does.
        if (friend.Invited.Contains(player.Id))
            return new();
        friend.Invited.Add(player.Id);
        return new() { done = true };
    }

    private static Player? FindInviter(Request request) =>
        int.TryParse(request.Text("uuid"), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var id)
            ? request.Store.FindPlayer(id)
            : null;
}
