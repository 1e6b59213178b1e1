using System.Text.Json.Nodes;

namespace LocalServer.Tests;

public class UsefulRewardsTests : ServerTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Crystals_and_talent_points_go_only_to_players_who_can_use_them(bool hasEverything)
    {
        var me = await LogIn();
        await Change(me, player =>
        {
            (player.Level, player.RoomBought, player.Wallet.tokens) = (AppSettings.chests.late_level, 1000, 100_000);
            if (!hasEverything)
                return;
            foreach (var power in AppSettings.amplifications.items.Where(static power => power.hidden == 0))
                player.SetPower(power.id, power.max_lvl);
            foreach (var talent in AppSettings.talents.items)
                player.SetTalent(talent.id, talent.max_lvl);
        });

        var brought = new Dictionary<string, (bool, bool)>
        {
            ["daily bonus"] = await Run(28, async _ =>
            {
                await me.Ask<JsonObject>("main/daily_bonus2_collect");
                await me.Ask<JsonObject>("main/daily_bonus2_collect_mega");
                AdvanceClock(Days.Seconds);
            }),
            ["wheel"] = await Run(200, _ => me.Ask<JsonObject>("event_fortune_wheel/wheel_spin", ("pay_type", "tokens"))),
            ["season track"] = await Run(AppSettings.tournament2.tour2_sr_max_level, async level =>
            {
                await Change(me, player => (player.Season.Level, player.Season.HasPass) = (level, true));
                foreach (var pass in new[] { "0", "1" })
                    await me.Ask<JsonObject>("tournament2/collect_reward", ("key", $"{level}"), ("pass", pass));
            }),
            ["chests"] = await Run(1, async _ =>
            {
                await Change(me, static player =>
                {
                    for (var i = 0; i < 300; i++)
                        player.AddWonChest("campaign_epic", new Random(i), now: 0);
                });
                foreach (var chest in (await me.Main()).chests)
                    await me.Ask<JsonObject>("chests/open", ("id", $"{chest.id}"));
            }),
        };
        Assert.Equal(new()
        {
            ["daily bonus"] = (!hasEverything, !hasEverything),
            ["wheel"] = (!hasEverything, false),
            ["season track"] = (!hasEverything, !hasEverything),
            ["chests"] = (!hasEverything, !hasEverything),
        }, brought);

        // True for what the player has more of afterwards.
        async Task<(bool Crystals, bool TalentPoints)> Run(int times, Func<int, Task> collect)
        {
            var before = await me.Ask<CharacterData>("hero/character");
            for (var time = 1; time <= times; time++)
                await collect(time);
            var after = await me.Ask<CharacterData>("hero/character");
            return (after.crystals > before.crystals, after.tal_left_pts > before.tal_left_pts);
        }
    }
}
