namespace LocalServer.Tests;

/// <summary>Each day has its leaderboard, and its best three win something once, whenever they come back for it.</summary>
public sealed class DayTopTests : ClanServer
{
    private static SettingsTopSets Sets => AppSettings.topSets;

    private int Today => Days.Of(Now);

    [Fact]
    public void The_best_of_a_day_get_their_prizes_once()
    {
        var (first, second, idle, begin) = (LogIn("first"), LogIn("second"), LogIn("idle"), Today);
        Do(first, 5000);
        Do(second, 4000);
        Do(idle, 0);
        var top = second.Ask<TopsDailyData>("tops/daily");
        Assert.Equal([first.Id, second.Id], top.list!.Take(2).Select(static player => player.id));
        Assert.Equal((Days.SecondsLeft(Now), -1, 0), (top.exp_time, top.my_value, idle.Ask<TopsDailyData>("tops/daily").my_value));
        Assert.Empty(first.Ask<MainData>("main").top_daily!.prize.win_ids);

        Beat();
        foreach (var hero in new[] { first, second, idle }) hero.Heard();
        Pass(Days.SecondsLeft(Now));
        Beat();
        Assert.Contains("Top_daily_win", first.Heard());
        Assert.DoesNotContain("Top_daily_win", idle.Heard());
        var won = first.Ask<TopDailyUpdateData>("main/top_daily_check", "word").top_daily!;
        Assert.Equal([first.Id, second.Id], won.prize.win_ids.Take(2).Select(static winner => winner.id));
        Assert.All(won.prize.win_ids, static winner => Assert.NotEmpty(winner.slots!.weapon!));
        var piece = Assert.Single(won.prize.win_item!);
        Assert.Equal((top.win_items![0], top.win_items[0] + ":1"), (piece.itemkey, won.history));
        // The answer was lost, then it has come.
        Assert.Equal(piece.id, first.Ask<TopDailyUpdateData>("main/top_daily_check", "word").top_daily!.prize.win_item![0].id);
        Assert.Empty(first.Ask<MainData>("main").top_daily!.prize.win_ids);
        Change(first, player => Assert.Single(player.Items, item => item.itemkey == piece.itemkey));

        // He was away for a week. What others have done since changes nothing, but he has found his prize in his bag and broken it: nothing is left to open.
        Change(second, static player => player.Items.Remove(player.Items[^1]));
        Do(first, 9000);
        Pass(7 * Days.Seconds);
        var late = second.Ask<MainData>("main").top_daily!.prize;
        Assert.Equal(("", 0), (late.chest, late.chest_items!.Count));
        Assert.Equal(won.prize.win_ids.Select(static winner => winner.id), late.win_ids.Select(static winner => winner.id));
        Assert.Empty(idle.Ask<MainData>("main").top_daily!.prize.win_ids);
        // Of days whose prizes are all given nothing is left.
        Change(idle, (player, store) => Assert.Equal(0, store.Board($"day_top_{player.Deeds.Group}", begin).Count));
    }

    [Fact]
    public void The_last_piece_of_the_set_brings_its_pet_and_the_same_piece_comes_back_better()
    {
        var me = LogIn("me");
        var items = new List<CharacterItemData>();
        for (var day = 0; day <= Sets.set_items.Count; day++)
        {
            Do(me, 5000);
            Pass(Days.SecondsLeft(Now));
            var prize = me.Ask<MainData>("main").top_daily!.prize;
            Assert.Equal(day == Sets.set_items.Count - 1, prize.pet_ready);
            items.AddRange(prize.win_item!);
        }
        Assert.Equal(Sets.set_items.Count, items.DistinctBy(static item => item.itemkey).Count());
        Assert.Equal((items[0].itemkey, items[0].level + Sets.repeat_shift_koef), (items[^1].itemkey, items[^1].level));
        Change(me, static player => Assert.Single(player.Pets, static pet => pet.key == "pet_vampire"));
    }

    /// <summary>With both prizes, one comes after the other.</summary>
    [Fact]
    public void The_events_prize_waits_for_the_days()
    {
        var me = LogIn("me");
        Do(me, 5000);
        Change(me, static player => player.Count("wheel_spin", 500));
        Pass(Days.SecondsLeft(Now));
        var (day, later) = (me.Ask<MainData>("main").top_daily!, me.Ask<MainData>("main").top_daily!);
        Assert.Equal((3, 0, 0, 3), (day.prize.win_ids.Count, day.evt_prize.win_ids.Count, later.prize.win_ids.Count, later.evt_prize.win_ids.Count));
        Assert.NotEqual(day.prize.win_item![0].itemkey, later.evt_prize.win_item![0].itemkey);
        Assert.Empty(me.Ask<MainData>("main").top_daily!.evt_prize.win_ids);
    }

    /// <summary>The computer's players gather more the later it is, and others lead each day.</summary>
    [Fact]
    public void Rivals_have_their_hours_and_their_days()
    {
        var (me, leaders) = (LogIn("me"), new HashSet<int>());
        Pass(Days.SecondsLeft(Now));
        for (var day = 0; day < 10; day++)
        {
            var before = new Dictionary<int, int>();
            for (var part = 0; part < 4; part++)
            {
                Pass(Days.Seconds / 4 - (part == 3 ? 60 : 0));
                var list = me.Ask<TopsDailyData>("tops/daily").list!;
                Assert.All(before, known => Assert.True(list.Find(player => player.id == known.Key)!.value >= known.Value));
                before = list.ToDictionary(static player => player.id, static player => player.value);
            }
            leaders.Add(before.MaxBy(static player => player.Value).Key);
            Pass(60);
        }
        Assert.True(leaders.Count >= 6);
    }

    private void Do(Hero hero, int count) => Change(hero, player =>
    {
        foreach (var deed in DayTop.SubjectOf(Today, isEvent: false).deeds.Split(',').Take(1)) player.Count(deed, count);
    });
}
