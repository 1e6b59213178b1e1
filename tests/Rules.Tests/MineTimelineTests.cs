namespace Rules.Tests;

public class MineTimelineTests
{
    private const string Bots = "mouse_s_mine,rat_s_mine";

    [Theory]
    [InlineData(30, new[] { 10, 10 }, 63, new[] { 180, 360 })]
    // The last boss also gets the remainder.
    [InlineData(1, new[] { 4, 3 }, 6, new[] { 6, 12 })]
    [InlineData(30, new[] { 7 }, 205, new[] { 365 })]
    public void Each_second_of_a_battle_is_a_hit_point(int minutes, int[] bots, int share, int[] bosses)
    {
        for (var seed = 0; seed < 20; seed++)
        {
            var data = Create(minutes, bots, "", seed);
            Assert.Equal(minutes * 60, data.timeline.Sum(step => step.hp));
            Assert.Equal(Enumerable.Range(0, bots.Sum() + bots.Length), data.timeline.Select(step => step.id));
            Assert.Equal(bosses, data.bossesHp);
            Assert.Equal(bots.Select(count => count * share), data.bossHpPoints);
            Assert.Equal(1, data.bossPoints[^1]);
            foreach (var bot in data.timeline.Where(static step => step.level == 0))
                Assert.InRange(bot.hp, share / 2, (share * 3 / 2) + 1);
            var levels = data.timeline.Select(static step => step.level).Where(static level => level > 0);
            Assert.Equal([.. Enumerable.Repeat(1, bots.Length - 1), 2], levels);
        }
    }

    [Theory]
    [InlineData("rage,lightning,coins:50", "4:rage:0 9:lightning:0 15:coins:50")]
    [InlineData("", "")]
    [InlineData(",dust:x", "9:dust:0")]
    public void Bonuses_are_distributed_evenly(string bonus, string expected)
    {
        var bots = Create(30, [10, 10], bonus).timeline.Where(static step => step.bonus != "");
        Assert.Equal(expected, string.Join(' ', bots.Select(static step => $"{step.id}:{step.bonus}:{step.bonusValue}")));
    }

    /// <summary>10 bots of 63, a boss of 180, 10 bots, the last boss of 360.</summary>
    [Theory]
    [InlineData(1800, 0, 1, 0)]
    [InlineData(5000, 0, 1, 0)]
    [InlineData(991, 10, 1, 0)]
    [InlineData(990, 11, 2, 1)]
    [InlineData(360, 21, 2, 1)]
    [InlineData(1, 21, 2, 1)]
    [InlineData(0, 22, 3, 2)]
    [InlineData(-5, 22, 3, 2)]
    public void Enemies_die_in_order_as_time_passes(int left, int next, int level, int bosses)
    {
        var data = Create(30, [10, 10], "");
        data.timeLeft = left;
        Assert.Equal(next, MineTimeline.ApplyTimeLeft(data));
        Assert.Equal((level, bosses), (data.currentLevel, data.bossesKilled));
        Assert.Equal(Math.Clamp(left, 0, 1800), data.timeline.Sum(static step => step.hp));
        Assert.All(data.timeline, step => Assert.Equal(step.id < next, step.dead));
    }

    private static MineBattleData Create(int minutes, int[] bots, string bonus, int seed = 1) => MineTimeline.Create(new()
    {
        mine_battle_time = minutes,
        mine_levels_count = bots.Length,
        mine_bots_per_level = bots,
        mine_bots_pools = [.. bots.Select(_ => Bots)],
        mine_bosses_pools = [.. bots.SkipLast(1).Select(_ => "boss_mole_mine"), "boss_lavagolem_mine"],
        mine_time_to_boss_hp = [10, 20],
        mine_gorvin_attack_delay = 1,
    }, minutes * 60, bonus, new Random(seed));
}
