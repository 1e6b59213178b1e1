using System.Net.ServerSentEvents;

namespace LocalServer.Tests;

/// <summary>Messages of computer players to a player who is online.</summary>
public sealed class ClanSimulationPushTests() : PushServerTest(hasComputerPlayers: true)
{
    [Fact]
    public void Computer_players_answer_after_some_seconds()
    {
        var me = LogIn("me");
        Assert.Equal(1, me.Ask<ClanJoinData>("clans/join", ("id", "1")).id);
        AdvanceClock(1);
        Assert.True(Tick());
        Assert.Equal("", me.TakeMessages());
        Assert.False(Tick());
        for (var i = 0; i < 4; i++)
        {
            AdvanceClock(20);
            Tick();
        }
        // Three members welcome the player, and others may write something, too.
        Assert.InRange(me.TakeMessages().Split(' ').Count(static word => word == "msg"), 3, 10);

        var clan = me.Ask<MyClanData>("clans");
        var authors = clan.users!.Where(user => clan.messages!.Exists(said => said.prf_id == user.id && said.uptime < 90));
        Assert.DoesNotContain(authors, static user => user.online[0] == 0);
        var nick = clan.users![3].nick.Split(' ')[1].ToUpperInvariant();
        me.Ask<ChatSendMessageData>("clans/send_msg", ("text", $"thank you, {nick}!"));
        AdvanceClock(15);
        Tick();
        Assert.Contains("msg", me.TakeMessages());
        var messages = me.Ask<MyClanData>("clans").messages!;
        Assert.Contains(messages, message => message.prf_id == clan.users[3].id && message.uptime < 15);

        // Messages from the time when the player was offline are in the chat, but aren't pushed.
        AdvanceClock(3 * 24 * 3600);
        Tick();
        Assert.DoesNotContain("msg", me.TakeMessages());
        Assert.InRange(me.Ask<MyClanData>("clans").messages!.Count(message => message.uptime < 3 * 24 * 3600), 8, 60);
    }

    [Fact]
    public void A_computer_players_clan_accepts_players_of_its_minimum_level()
    {
        var me = LogIn("me");
        me.Ask<ClansListData>("clans/filter");
        Change(me, (player, store) => player.Level = store.FindClan(4)!.MinLevel);
        Assert.True(me.Ask<ClanJoinData>("clans/join", ("id", "4")).request);
        AdvanceClock(100);
        Tick();
        Assert.Equal(4, me.Clan.id);
    }

    /// <summary>Clans change the countries of their members, which leaderboards show before the player sees any clan.</summary>
    [Fact]
    public void Clans_of_computer_players_exist_from_the_first_login()
    {
        var clans = 0;
        Change(LogIn("me"), (_, store) => clans = store.Search<Clan>("clan", "true").Count);
        Assert.Equal(ComputerClans.All.Count, clans);
    }
}

/// <summary>The timer that lets the server act while a game listens.</summary>
public sealed class ServerTimerTests : ServerTest
{
    [Fact]
    public async Task Computer_players_write_without_a_request()
    {
        var me = await LogIn();
        using var http = new HttpClient();
        await using var events = await http.GetStreamAsync(Address + "/events", TestContext.Current.CancellationToken);
        await foreach (var message in SseParser.Create(events).EnumerateAsync(TestContext.Current.CancellationToken))
            if (message.EventType == "token")
            {
                await me.GetError("main/set_apns_token", ("token", message.Data));
                await me.GetError("clans/join", ("id", "1"));
                AdvanceClock(30);
            }
            else if (message.Data.Contains("Clan_message"))
            {
                return;
            }
        Assert.Fail("The server has ended.");
    }
}
