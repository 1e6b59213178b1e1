namespace LocalServer.Tests;

/// <summary>The computer's clock was wrong, and somebody has put it right: nothing takes longer than it does anyway.</summary>
public class ClockTests : ServerTest
{
    private const int Day = Days.Seconds;

    [Fact]
    public async Task What_has_begun_in_a_wrong_year_takes_no_longer_than_usual()
    {
        var me = await LogIn();
        await Change(me, static player =>
        {
            player.Level = AppSettings.permits.lvl_boss_battle;
            foreach (var (name, _) in player.Wallet.All) player.Wallet[name] = 1000;
            Win(player);
        });
        foreach (var (path, rarity) in new[] { ("campaign/time_machine", ""), ("hero/create_item", "uncommon"), ("hero/melt_parts", "common"), ("hero/create_gem", ""), ("hero/random_amps", ""), ("boss_battle/join_battle", ""), ("tournament2/join_tour", "") })
            Assert.Equal(0, await me.Try(path, ("jump", "1"), ("rarity", rarity), ("slottype", "boots")));
        // The time machine's charge is only seen by whoever has won the new round.
        await Change(me, Win);
        var (usual, powers) = (await Left(), (await Powers()).rnd_amps);
        Assert.DoesNotContain(usual, static seconds => seconds <= 0);

        Pass(-365 * Day);
        Assert.Equal(usual, await Left());
        Pass(14 * Day);
        Assert.All((await Left())[..4], static seconds => Assert.True(seconds <= 0));
        Assert.NotEqual(powers, (await Powers()).rnd_amps);

        async Task<int[]> Left()
        {
            var smith = await me.Ask<WorkshopData>("hero/workshop");
            return
            [
                smith.create!.timeleft, smith.melt!.timeleft, (await me.Ask<JewelryData>("hero/jewelry")).create_timeleft,
                (await me.Ask<TimeMachineData>("campaign/time_machine")).exp_time, (await Powers()).rnd_amps_exp, (await me.Ask<BossBattleData>("boss_battle")).exp_time,
                (await me.Ask<Tournament2Data>("tournament2")).exp_time,
            ];
        }

        Task<PlayerRndAmps> Powers() => me.Ask<PlayerRndAmps>("hero/random_amps");

        static void Win(Player player)
        {
            foreach (var level in AppSettings.campaignList.items) player.Campaign.Stars[level.id] = 1;
        }
    }
}
