namespace LocalServer.Tests;

/// <summary>A clan's chest fills for 48 hours. Then, until the next one starts 24 hours later, there is a pause.</summary>
public sealed class ClanChestTests : PushServerTest
{
    private const int Hour = 3600;

    private static int[] Levels { set => AppSettings.clans.clan_chest_levels = value; }

    [Fact]
    public void Each_member_with_a_win_opens_the_chest_once()
    {
        Levels = [2, 5, 9];
        var (me, friend, idle) = (LogIn("me"), LogIn("friend"), LogIn("idle"));
        var clan = FoundClan(me, ("type", "public"));
        foreach (var other in new[] { friend, idle })
            other.Ask<ClanJoinData>("clans/join", ("id", $"{clan}"));
        Assert.Equal(("inprogress", 0, "0/2", false), ReadChest(me));
        me.Ask<object>("battle/campaign", ("key", "C1"));
        Assert.Equal(("inprogress", 0, "1/2", false), ReadChest(friend));
        AddWins(me, 3);
        AddWins(friend, 1);
        Assert.Equal(("inprogress", 2, "0/4", false), ReadChest(idle));
        Assert.Empty(me.Ask<Chest>("clans/chest_collect").chest_items ?? []);

        // The friend keeps the level reached until he left; the others go on.
        friend.Ask<ClanLeaveData>("clans/leave");
        AddWins(me, 4);
        Tick();
        me.TakeMessages();
        AdvanceClock(SecondsLeft(me));
        Tick();
        Assert.Contains("Clan_chest_ready", me.TakeMessages());
        Assert.Contains("Clan_chest_ready", friend.TakeMessages());
        Assert.DoesNotContain("Clan_chest_ready", idle.TakeMessages());
        Assert.Equal((24 * Hour, "wait", true), (SecondsLeft(me), me.Clan.chest.state, me.Clan.chest.complete));
        AddWins(me, 1);
        Assert.Equal("clan_chest_2", friend.Ask<Chest>("clans/chest_collect").chest);

        // The chest can be opened rounds later, after the clan was deleted, and again if the answer was lost.
        AdvanceClock(200 * Hour);
        AddWins(idle, 1);
        var waiting = me.Clan.chest;
        Assert.Equal(("inprogress", 0, 3), (waiting.state, waiting.level, waiting.ReadyLevel));
        me.Ask<object>("clans/user_priv", ("id", $"{idle.Id}"), ("act", "down"), ("priv_lvl", "0"));
        me.Ask<ClanLeaveData>("clans/leave");
        Assert.True(me.Clan is { id: 0, chest.complete: true });
        var opened = me.Ask<Chest>("clans/chest_collect", "word");
        var repeated = me.Ask<Chest>("clans/chest_collect", "word");
        Assert.Equal("clan_chest_3", opened.chest);
        Assert.Equal(opened.chest_items![0].id, repeated.chest_items![0].id);
        foreach (var hero in new[] { me, friend, idle })
        {
            Assert.False(hero.Clan.chest.complete);
            Assert.Equal("", hero.Ask<Chest>("clans/chest_collect").chest ?? "");
        }
    }

    /// <summary>
    /// With the wins of their computer players alone, half of the clans reach level 3. The wins of a player are added.
    /// </summary>
    [Fact]
    public void Clans_of_computer_players_reach_different_chest_levels()
    {
        var me = LogIn("me");
        Change(me, (player, store) =>
        {
            ComputerClans.CreateOnce(store);
            new ClanActions(store, new(), Now).Join(store.FindClan(2)!, player.Id);
        });
        AddWins(me, 50);
        AdvanceClock(SecondsLeft(me));

        var clans = Top("clan_all").list_clans;
        var levels = clans.ConvertAll(static clan => AppSettings.clans.clan_chest_levels.Count(level => clan.bwins >= level));
        Assert.Equal(3, levels.Order().ElementAt(levels.Count / 2));
        Assert.True(levels[0] > 3 && levels[^1] < 3, string.Join(' ', levels));
        Assert.All(Top("clan_region").list_clans, static clan => Assert.Equal("US", clan.region));

        var members = Top("my_clan").list_users;
        Assert.Equal((me.Id, 50), (members[0].id, members[0].bwins));
        Assert.Equal(clans.Find(static clan => clan.id == 2)!.bwins, members.Sum(static member => member.bwins));
        // The wins of a member who has left still count.
        Change(me, (_, store) => new ClanActions(store, new(), Now).Kick(store.FindClan(2)!, me.Id, members[1].id));
        AdvanceClock(30 * Hour);
        var previous = Top("clan_all_prev").list_clans;
        Assert.Equal(
            clans.ConvertAll(static clan => (clan.id, clan.bwins)),
            previous.ConvertAll(static clan => (clan.id, clan.bwins)));

        var best = me.Ask<ClanTopData>("clans/clans_top", ("type", "players_all")).list_players;
        Assert.Equal((200, best.Max(static player => player.power)), (best.Count, best[0].power));

        ClanChestTopData Top(string type) => me.Ask<ClanChestTopData>("clans/chest_top", ("type", type));
    }

    private static int SecondsLeft(Client hero) => hero.Ask<ClanChestPageData>("clans/chest").chest!.stamp;

    private static (string State, int Level, string Progress, bool IsReady) ReadChest(Client hero)
    {
        var chest = hero.Ask<ClanChestPageData>("clans/chest").chest!;
        return (chest.state, chest.level, string.Join('/', chest.progress), chest.complete);
    }

    private void AddWins(Client hero, int fights) => Change(hero, (player, store) =>
    {
        for (; fights > 0; fights--)
            new ClanChests(store, Now).AddWin(player);
    });
}
