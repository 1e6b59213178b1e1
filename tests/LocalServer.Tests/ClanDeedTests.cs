namespace LocalServer.Tests;

/// <summary>Players who come together in a clan.</summary>
public class ClanDeedTests : ServerTest
{
    private static readonly (string, string)[] Founding =
        [("name", "Öfen <b>{0}"), ("descr", "Warm & cosy"), ("type", "public"), ("min_level", "0"), ("icon", "1,3,5,#107a95,#ff8000"), ("region", "DE")];

    [Fact]
    public async Task A_clan_is_founded_found_and_joined()
    {
        var (me, other) = (await LogIn("mine"), await LogIn("other"));
        Assert.Equal(1002, await me.Try("clans/create", Founding));
        await Change(me, static player => player.Wallet.coins = 5000);
        var founded = await me.Ask<ClanCreateData>("clans/create", Founding);
        Assert.Equal((2000, founded.id), (founded.coins, (await me.Main()).clan.id));
        Assert.Equal(305, await me.Try("clans/create", Founding));

        other = await LogIn("other");
        var listed = Assert.Single((await other.Ask<ClansListData>("clans")).clans_list);
        Assert.Equal((founded.id, "Öfen <b>{0}", "Warm & cosy", 1), (listed.id, listed.name, listed.descr, listed.users));
        Assert.Equal(founded.id, (await other.Ask<ClanJoinData>("clans/join", ("id", $"{listed.id}"))).id);
        var sent = await other.Ask<ChatSendMessageData>("clans/send_msg", ("text", "Hi <i>all</i>"));
        var clan = await me.Ask<MyClanData>("clans");
        Assert.Equal([(me.Player, 3, 1), (other.Player, 0, 1)], clan.users!.Select(static user => (user.id, user.priv_lvl, user.online[0])));
        Assert.Equal([("msg", "Hi <i>all</i>"), ("join", clan.messages![1].text), ("join", clan.messages[2].text)], clan.messages.Select(static message => (message.type, message.text)));
        Assert.Equal(sent.cms_id, clan.messages[0].id);
        Assert.Empty((await me.Ask<ClanMessagesList>("clans/msg_offset", ("new", "1"), ("offset", $"{sent.cms_id}"))).messages!);
    }
}
