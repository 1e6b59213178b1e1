using System.Net.ServerSentEvents;

namespace LocalServer.Tests;

/// <summary>The players of the computer, as somebody hears them who is playing.</summary>
public sealed class CompanyPushTests() : ClanServer(company: true)
{
    [Fact]
    public void Answers_come_after_a_moment()
    {
        var me = LogIn("me");
        Assert.Equal(1, me.Ask<ClanJoinData>("clans/join", ("id", "1")).id);
        Pass(1);
        Assert.True(Beat());
        Assert.Equal("", me.Heard());
        Assert.False(Beat());
        for (var i = 0; i < 4; i++)
        {
            Pass(20);
            Beat();
        }
        // Three say welcome, and somebody may have something else to say.
        Assert.InRange(me.Heard().Split(' ').Count(static word => word == "msg"), 3, 10);

        var clan = me.Ask<MyClanData>("clans");
        me.Ask<ChatSendMessageData>("clans/send_msg", ("text", $"thank you, {clan.users![3].nick.Split(' ')[1].ToUpperInvariant()}!"));
        Pass(15);
        Beat();
        Assert.Contains("msg", me.Heard());
        Assert.Contains(me.Ask<MyClanData>("clans").messages!, message => message.prf_id == clan.users[3].id && message.uptime < 15);

        // What has happened while nobody was there is in the chat, and isn't news.
        Pass(3 * 24 * 3600);
        Beat();
        Assert.DoesNotContain("msg", me.Heard());
        Assert.InRange(me.Ask<MyClanData>("clans").messages!.Count(message => message.uptime < 3 * 24 * 3600), 8, 60);
    }

    /// <summary>The only condition is the level that the clan names, and who is below it can't ask.</summary>
    [Fact]
    public void A_clan_takes_whom_it_says_it_takes()
    {
        var me = LogIn("me");
        me.Ask<ClansListData>("clans/filter");
        Change(me, (player, store) => player.Level = store.FindClan(4)!.MinLevel);
        Assert.True(me.Ask<ClanJoinData>("clans/join", ("id", "4")).request);
        Pass(100);
        Beat();
        Assert.Equal(4, me.Clan.id);
    }
}

/// <summary>The server's own heart, which beats while a game listens.</summary>
public sealed class HeartTests : ServerTest
{
    [Fact]
    public async Task Somebody_speaks_though_nobody_asks()
    {
        var me = await LogIn();
        using var http = new HttpClient();
        await using var events = await http.GetStreamAsync(Address + "/events", TestContext.Current.CancellationToken);
        await foreach (var message in SseParser.Create(events).EnumerateAsync(TestContext.Current.CancellationToken))
            if (message.EventType == "token")
            {
                await me.Try("main/set_apns_token", ("token", message.Data));
                await me.Try("clans/join", ("id", "1"));
                Pass(30);
            }
            else if (message.Data.Contains("Clan_message"))
            {
                return;
            }
        Assert.Fail("The server has ended.");
    }
}
