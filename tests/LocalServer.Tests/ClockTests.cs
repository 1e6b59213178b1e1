namespace LocalServer.Tests;

/// <summary>The computer's clock was wrong, and somebody has put it right: nothing takes longer than it does anyway.</summary>
public class ClockTests : ServerTest
{
    private const int Day = Days.Seconds;

    [Fact]
    public async Task What_has_begun_in_a_wrong_year_takes_no_longer_than_usual()
    {
        var me = await BeginAll();
        var (usual, powers) = (await Left(me), (await Powers(me)).rnd_amps);
        Assert.DoesNotContain(usual, static seconds => seconds <= 0);

        AdvanceClock(-365 * Day);
        Assert.Equal(usual, await Left(me));
        AdvanceClock(14 * Day);
        Assert.All((await Left(me))[..4], static seconds => Assert.True(seconds <= 0));
        Assert.NotEqual(powers, (await Powers(me)).rnd_amps);
    }

    /// <summary>As with an empty battery, until the computer has asked for the date.</summary>
    [Fact]
    public async Task Nothing_is_lost_by_a_start_in_the_year_2000()
    {
        const int wrong = 26 * 365 * Day;
        var me = await BeginAll();
        await Change(me, static player => player.Season.Level = 3);
        var (usual, season, offers) = (await Left(me), await me.Ask<Tournament2Data>("tournament2"), (await me.Main()).offers2?.Count);

        AdvanceClock(-wrong);
        me = await LogIn();
        await Left(me);
        // What he does is kept, and with it all that the date has changed.
        Assert.Equal(0, await me.GetError("main/change_nick", ("nick", "Early")));
        Assert.Equal(0, await me.GetError("tournament2/refresh"));
        AdvanceClock(wrong);

        me = await LogIn();
        Assert.Equal(usual, await Left(me));
        var (now, main) = (await me.Ask<Tournament2Data>("tournament2"), await me.Main());
        Assert.Equal((season.season, 3, 0, season.place), (now.season, now.season_level, now.prev_finished, now.place));
        Assert.Equal((offers, 0), (main.offers2?.Count, main.profile.return_bonus!.coins));
    }

    /// <summary>A player for whom all kinds of waiting have begun.</summary>
    private async Task<Session> BeginAll()
    {
        var me = await LogIn();
        await Change(me, static player =>
        {
            player.Level = AppSettings.permits.lvl_boss_battle;
            foreach (var (name, _) in player.Wallet.All) player.Wallet[name] = 1000;
            Win(player);
        });
        foreach (var (path, rarity) in new[] { ("campaign/time_machine", ""), ("hero/create_item", "uncommon"), ("hero/melt_parts", "common"), ("hero/create_gem", ""), ("hero/random_amps", ""), ("boss_battle/join_battle", ""), ("tournament2/join_tour", "") })
            Assert.Equal(0, await me.GetError(path, ("jump", "1"), ("rarity", rarity), ("slottype", "boots")));
        // The time machine's charge is only seen by whoever has won the new round.
        await Change(me, Win);
        return me;

        static void Win(Player player)
        {
            foreach (var level in AppSettings.campaignList.items) player.Campaign.Stars[level.id] = 1;
        }
    }

    private static async Task<int[]> Left(Session me)
    {
        var smith = await me.Ask<WorkshopData>("hero/workshop");
        return
        [
            smith.create!.timeleft, smith.melt!.timeleft, (await me.Ask<JewelryData>("hero/jewelry")).create_timeleft,
            (await me.Ask<TimeMachineData>("campaign/time_machine")).exp_time, (await Powers(me)).rnd_amps_exp, (await me.Ask<BossBattleData>("boss_battle")).exp_time,
            (await me.Ask<Tournament2Data>("tournament2")).exp_time,
        ];
    }

    private static Task<PlayerRndAmps> Powers(Session me) => me.Ask<PlayerRndAmps>("hero/random_amps");
}
