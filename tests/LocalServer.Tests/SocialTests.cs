namespace LocalServer.Tests;

public class SocialTests : ServerTest
{
    [Fact]
    public async Task An_invitation_counts_once_and_only_for_a_new_player()
    {
        var (me, friend, other) = (await LogIn("mine"), await LogIn("friend"), await LogIn("other"));
        var mine = (await me.Ask<InviteFriendData>("social/invite_friend")).uuid;
        var others = (await other.Ask<InviteFriendData>("social/invite_friend")).uuid;
        Assert.False(await Accept(me, mine));
        Assert.False(await Accept(friend, "../player"));
        Assert.False(await Accept(friend, "5"));

        Assert.True(await Accept(friend, mine));
        Assert.False(await Accept(friend, mine));
        Assert.False(await Accept(friend, others));
        Assert.False(await Accept(me, (await friend.Ask<InviteFriendData>("social/invite_friend")).uuid));
        await friend.GetError("main/reset_profile");
        Assert.False(await Accept(friend, mine));
        await other.GetError("main/change_nick", ("nick", "Veteran"));
        Assert.False(await Accept(other, mine));

        await Change(me, player => Assert.Equal([friend.Player], player.Invited));
        await Change(friend, player => Assert.Equal(me.Player, player.InvitedBy));
    }

    private static async Task<bool> Accept(Session player, string uuid)
    {
        (string, string)[] form = [("uuid", uuid), ("link", "http://x/?uuid=" + uuid)];
        return (await player.Ask<DynamicLinkCheckData>("social/check_deeplink", form)).done;
    }
}
