using System.Globalization;

namespace Game.Tests;

/// <summary>What there is anew each day.</summary>
public sealed partial class ConfigurationTests
{
    [Fact]
    public void No_two_days_of_the_daily_bonus_bring_the_same()
    {
        var days = AppSettings.dailyBonus2.daily_bonus2_awards;
        Assert.Equal(Enumerable.Range(1, 28).Select(static day => $"{day}"), days.Select(static day => day.key));
        // The second round is for whoever has all that one can have only once.
        foreach (var isOwned in new[] { false, true })
            Assert.All(days.Zip(days.Skip(1)), pair => Assert.NotEqual(TypeOf(pair.First, isOwned), TypeOf(pair.Second, isOwned)));
        Assert.All(AppSettings.dailyBonus2.daily_bonus2_awards_mega, mega => Assert.Contains(days, day => day.key == mega.key));

        static string TypeOf(SettingsDailyBonusAwardItem day, bool isOwned) => day.GetReward(isOwned && day.type is "rune" or "pet" or "skinSet").Type;
    }

    /// <summary>A spin is fair, and each prize has a sector.</summary>
    [Fact]
    public void The_wheel_gives_about_what_a_spin_costs()
    {
        var (wheel, worth) = (AppSettings.eventWheel, 0f);
        foreach (var prize in wheel.evt_prizes)
        {
            Assert.Contains(prize.key.StartsWith("parts_") ? "parts" : prize.key, "coins parts tokens crystals chest energy gorvinium ruby".Split(' '));
            worth += prize.chance / 100f * (prize.key == "chest"
                ? AppSettings.shop2.shop2_chests.Find(chest => chest.key == prize.value)!.price
                : int.Parse(prize.value, CultureInfo.InvariantCulture) * RubyFor(prize.key));
        }
        Assert.Equal(100, wheel.evt_prizes.Sum(static prize => prize.chance));
        Assert.InRange(worth / (wheel.evt_spin_price * RubyFor("tokens")), 0.9f, 1.3f);

        static float RubyFor(string kind) => kind switch
        {
            "ruby" => 1,
            "energy" => 0.5f,
            _ => AppSettings.shop2.shop2_resources_conv.Find(row => row.type == kind)!.value,
        };
    }

    [Fact]
    public void Every_quest_has_its_words_and_is_for_a_level_that_can_do_it()
    {
        var permits = AppSettings.permits;
        foreach (var quest in AppSettings.quests.items)
        {
            Assert.NotEqual("Quest." + Misc.UppercaseFirst(quest.keyword), JsonLocalization.Localize("Quest." + Misc.UppercaseFirst(quest.keyword)));
            var opens = quest.keyword switch { "wheel_spin" => permits.lvl_events, "tournament_win" => permits.lvl_tournament, "boss_battle_win" => permits.lvl_boss_battle, _ => 1 };
            Assert.True(quest.level >= opens && quest.limit > 0 && quest.coins + quest.energy + quest.ruby > 0, quest.keyword);
        }
        Assert.All(["meta", "ads", "chest_open"], static keyword => Assert.Contains(AppSettings.quests.items, quest => quest.keyword == keyword));
    }
}
