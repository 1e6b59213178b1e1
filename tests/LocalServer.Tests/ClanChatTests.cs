namespace LocalServer.Tests;

/// <summary>The clan's chat, in which members also ask for energy and give it.</summary>
public sealed class ClanChatTests : PushServerTest
{
    [Fact]
    public void The_chat_is_loaded_in_pages_and_a_repeated_message_is_added_once()
    {
        var me = LogIn("me");
        FoundClan(me);
        for (var i = 0; i < 120; i++)
            foreach (var _ in "12")
                me.Ask<ChatSendMessageData>("clans/send_msg", $"word {i}", ("text", $"{i}"));
        var page = me.Ask<MyClanData>("clans").messages!;
        var read = page.ToList();
        for (; page.Count > 0; read.AddRange(page))
        {
            Assert.True(page.Count < AppSettings.clans.clan_chat_max_msgs);
            page = me.Ask<ClanMessagesList>("clans/msg_offset", ("offset", $"{page[^1].id}")).messages!;
        }
        Assert.Equal(Enumerable.Range(0, 120).Reverse(), read.SkipLast(1).Select(static message => int.Parse(message.text)));
        var newer = me.Ask<ClanMessagesList>("clans/msg_offset", ("new", "1"), ("offset", $"{read[7].id}")).messages!;
        Assert.Equal(read[..7].Select(static message => message.id), newer.Select(static message => message.id));
        // Empty lines are removed from a message with too many lines.
        me.Ask<ChatSendMessageData>("clans/send_msg", ("text", string.Concat(Enumerable.Repeat("a\r\n\n\u2028", 100))));
        var lines = me.Ask<MyClanData>("clans").messages![0].text.Split('\n');
        Assert.Equal((8, 100), (lines.Length, lines.Sum(static line => line.Count(static letter => letter == 'a'))));
    }

    [Fact]
    public void Members_give_each_other_energy()
    {
        var (me, other, third) = (LogIn("me"), LogIn("other"), LogIn("third"));
        var clan = FoundClan(me);
        foreach (var player in new[] { other, third })
            player.Ask<ClanJoinData>("clans/join", ("id", $"{clan}"));
        Assert.Equal(307, me.GetError("clans/energy_query"));
        Change(me, static player => player.Energy.Count = 10);
        Change(other, static player => player.Wallet.coins = 500);
        Change(third, static player => player.Energy.Count = 0);
        var asked = me.Ask<ClaimEnergyData>("clans/energy_query");
        Assert.Equal((8 * 3600, 10), (asked.energy_stamp, asked.energy_lim));
        Assert.Equal(304, me.GetError("clans/energy_query"));
        me.TakeMessages();
        other.TakeMessages();

        var request = ("id", $"{asked.cms_id}");
        Assert.Equal(307, me.GetError("clans/send_energy", request));
        Assert.Equal(1001, third.GetError("clans/send_energy", request));
        var given = other.Ask<SendEnergyData>("clans/send_energy", request);
        Assert.Equal((asked.cms_id, 1, 149, 520), (given.cms_id, given.cms_energy, given.energy.count, given.coins));
        Assert.Equal(307, other.GetError("clans/send_energy", request));
        Assert.Equal(("energy", 11), (me.TakeMessages(), me.Ask<UpdateEnergyData>("main/get_my_energy").energy!.count));
        var message = Assert.Single(me.Ask<ClanMessagesList>("clans/msg_by_id", ("ids", $"7,{asked.cms_id}")).messages!);
        Assert.Equal("1,10", message.text);
        Assert.Equal([0, asked.cms_id], other.Ask<MyClanData>("clans").energy_cms_ids);

        AdvanceClock(8 * 3600);
        Change(third, static player => player.Energy.Count = 50);
        Assert.Equal(307, third.GetError("clans/send_energy", request));
        Assert.Equal(0, me.Ask<MyClanData>("clans").energy_stamp);

        // The system clock was wrong and is set right.
        Change(me, static player => (player.Energy.Count, player.Energy.Stamp) = (10, int.MaxValue));
        Assert.Equal(0, me.GetError("clans/energy_query"));
        AdvanceClock(-365 * Days.Seconds);
        var home = me.Ask<MyClanData>("clans");
        Assert.Equal((8 * 3600, 0), (home.energy_stamp, home.messages![0].uptime));
    }
}
