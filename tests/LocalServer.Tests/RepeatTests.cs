using System.Text.Json.Nodes;

namespace LocalServer.Tests;

/// <summary>Requests that the game repeats because the answer was lost. The server knows them by their idempotency key.</summary>
public class RepeatTests : ServerTest
{
    [Theory]
    [InlineData("main/energy_refill_new", "type=mega")]
    [InlineData("main/energy_refill_new", "type=coins")]
    [InlineData("main/get_my_energy", "", false)]
    [InlineData("shop2/resources_buy", "resources=coins:150;dust:20")]
    [InlineData("shop2/ruby_buy", "key=1", true, false)]
    [InlineData("shop2/tokens_buy", "key=1")]
    [InlineData("shop2/premium_buy", "key=1", true, false)]
    [InlineData("shop2/chest_buy", "chest=equipment")]
    [InlineData("shop2", "", false)]
    [InlineData("hero/enlarge_inv", "")]
    [InlineData("hero/shuffle_rnd_amps", "")]
    [InlineData("hero/upgrade_amp", "id=1")]
    [InlineData("hero/upgrade_item", "id=5000")]
    [InlineData("hero/upgrade_gem", "id=5001")]
    [InlineData("hero/upgrade_rune", "key=rune_stun")]
    [InlineData("hero/reroll_item", "id=5000&type=full")]
    [InlineData("hero/reroll_item", "id=5000&type=skill")]
    [InlineData("hero/reroll_buy_ads", "")]
    [InlineData("hero/buy_scroll", "scroll=epic")]
    [InlineData("talents/upgrade", "id=1")]
    [InlineData("mine/buy_key", "key=gold")]
    [InlineData("boss_battle/buy_weakings", "weaking=health_reduction")]
    [InlineData("boss_battle/change_buffs", "")]
    [InlineData("event_fortune_wheel/wheel_spin", "pay_type=tokens")]
    [InlineData("event_fortune_wheel/wheel_spin", "pay_type=ruby")]
    [InlineData("arena/change_rival", "")]
    [InlineData("battle/arena", "")]
    [InlineData("battle/campaign", "key=C1")]
    [InlineData("battle/campaign_init", "key=C1")]
    public async Task A_repeated_request_changes_nothing_and_gets_the_same_answer(
        string path, string fields, bool changes = true, bool again = true)
    {
        var form = PushServerTest.ParseForm(fields);
        var me = await LogIn();
        await Change(me, static player =>
        {
            player.Level = 30;
            player.Energy.Count = 40;
            player.Amplifications = "1:1";
            foreach (var resource in Fields.Of<BuyResourcesData>())
                resource.Set(player.Wallet, 100_000);
            var weapon = player.FindWornItem("weapon")!;
            (weapon.id, weapon.stars, player.LastThing) = (5000, 0, 6000);
            player.Gems.Add(new() { id = 5001, keyword = "dodge", rarity = "rare" });
            player.Runes.Add(new() { key = "rune_stun", slottype = "gloves", rarity = "epic" });
        });
        await me.Ask<BossBattleData>("boss_battle");
        await me.Ask<PlayerRndAmps>("hero/random_amps");
        var before = await ReadSavedPlayer();

        var (answer, once) = (await Ask("one"), await ReadSavedPlayer());
        Assert.DoesNotContain("\"error\"", answer);
        Assert.Equal(changes, before != once);
        // ReadSavedPlayer() restarts the server, so the answer must have been saved.
        Assert.Equal((answer, once), (await Ask("one"), await ReadSavedPlayer()));
        await Ask("two");
        Assert.Equal(changes && again, once != await ReadSavedPlayer());

        async Task<string> Ask(string key) =>
            (await (me with { IdempotencyKey = key }).Ask<JsonObject>(path, form)).ToJsonString();

        async Task<string> ReadSavedPlayer()
        {
            var kept = "";
            await Change(me, player => kept = Json.Write(player));
            return kept;
        }
    }

    [Fact]
    public async Task The_last_five_answers_of_each_player_are_saved()
    {
        var (me, other) = (await LogIn(), await LogIn("other"));
        var pack = await Buy(other, 0);
        Assert.Equal(pack, await Buy(me, 0));
        for (var key = 1; key <= 4; key++)
            Assert.Equal(pack, await Buy(me, key));
        for (var key = 0; key <= 4; key++)
            Assert.Equal(0, await Buy(me, key));
        Assert.Equal(pack, await Buy(me, 5));
        Assert.Equal((pack, 0), (await Buy(me, 0), await Buy(other, 0)));

        static async Task<int> Buy(Session session, int key)
        {
            var before = (await session.Main()).profile.coins;
            await (session with { IdempotencyKey = $"{key}" }).GetError("shop2/resources_buy", ("resources", "coins:20"));
            return (await session.Main()).profile.coins - before;
        }
    }

    [Fact]
    public async Task News_is_shown_again_if_its_answer_was_lost()
    {
        var me = await LogIn();
        await Change(me, static player => player.AddExperience(Misc.expaFormulaRow(1)!.nextlev, 0));
        foreach (var (key, isShown) in new[] { ("a", true), ("a", true), ("b", false) })
            Assert.Equal(isShown, (await (me with { IdempotencyKey = key }).Main()).profile.levelup != null);
    }

    /// <summary>A further request shows that the game has got the news. It needn't change anything.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task News_is_shown_at_the_next_start_only_if_the_game_ended_at_once(bool endsAtOnce)
    {
        var me = await LogIn();
        await Change(me, static player => player.AddExperience(Misc.expaFormulaRow(1)!.nextlev, 0));
        Assert.NotNull((await me.Main()).profile.levelup);
        if (!endsAtOnce)
            await me.GetError("main/get_intro");
        Restart();
        Assert.Equal(endsAtOnce, (await (await LogIn()).Main()).profile.levelup != null);
    }
}
