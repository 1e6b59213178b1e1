namespace LocalServer.Tests;

public class PowerTests : ServerTest
{
    private const int Day = Days.Seconds;

    [Fact]
    public async Task New_powers_are_on_offer_for_a_day_and_cost_more_each_time()
    {
        var me = await LogIn();
        await Change(me, static player => (player.Wallet.crystals, player.Wallet.ruby) = (1000, 15));
        var offer = await me.Ask<PlayerRndAmps>("hero/random_amps");
        var ids = offer.rnd_amps.Split(',');
        Assert.Equal((3, 3, Day), (ids.Length, ids.Distinct().Count(), offer.rnd_amps_exp));

        // "amps_cfg.json": 15 % more for each that the player has.
        var (first, second) = (Price(ids[0]), Price(ids[1]) * 115 / 100);
        var bought = await Buy(me, ids[0]);
        Assert.Equal((0, 1000 - first, $"{ids[1]},{ids[2]}"), (bought.level, bought.crystals, bought.rnd_amps));
        Assert.Equal(1000 - first - second, (await Buy(me, ids[1])).crystals);

        AdvanceClock(Day - 1);
        Assert.Equal((ids[2], 1), (await Offer(me), (await me.Ask<PlayerRndAmps>("hero/random_amps")).rnd_amps_exp));
        var others = await me.Ask<PlayerAmpUpgrade>("hero/shuffle_rnd_amps");
        Assert.Equal((5, false), (others.ruby, others.rnd_amps.Split(',').Contains(ids[2])));
        Assert.Equal((int)ErrorCode.NoRuby, await me.GetError("hero/shuffle_rnd_amps"));
        AdvanceClock(1);
        Assert.DoesNotContain(ids[0], (await Offer(me)).Split(','));
        // A power that isn't on offer any more isn't sold.
        var gone = AppSettings.amplifications.items.First(power => !ids.Contains(power.id.ToString())).id;
        await Change(me, player => player.OfferedPowers.Remove(gone));
        Assert.Equal((int)ErrorCode.InvalidRequest, await me.GetError("hero/upgrade_amp", ("id", gone.ToString())));
    }

    [Fact]
    public async Task A_power_is_improved_level_by_level()
    {
        var me = await LogIn();
        await Change(me, static player => (player.Amplifications, player.Wallet.crystals) = ("7,1:8", 1075));
        Assert.Equal((9, 1075 - 450), Result(await Buy(me, "1")));
        Assert.Equal((10, 1075 - 450 - 560), Result(await Buy(me, "1")));
        Assert.Equal((int)ErrorCode.InvalidRequest, await me.GetError("hero/upgrade_amp", ("id", "1")));
        Assert.Equal((1, 30), Result(await Buy(me, "7")));
        Assert.Equal((int)ErrorCode.NoCrystals, await me.GetError("hero/upgrade_amp", ("id", "7")));
        Assert.Equal((int)ErrorCode.InvalidRequest, await me.GetError("hero/upgrade_amp", ("id", "99")));

        Assert.Equal("7:1,1:10", (await me.Main()).amp_data);

        static (int, int) Result(PlayerAmpUpgrade answer) => (answer.level, answer.crystals);
    }

    private static int Price(string id) => Misc.getAmpData(int.Parse(id))!.price[0];

    private static async Task<string> Offer(Session me) => (await me.Ask<PlayerRndAmps>("hero/random_amps")).rnd_amps;

    private static Task<PlayerAmpUpgrade> Buy(Session me, string id) => me.Ask<PlayerAmpUpgrade>("hero/upgrade_amp", ("id", id));
}
