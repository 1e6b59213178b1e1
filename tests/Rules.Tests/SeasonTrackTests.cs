namespace Rules.Tests;

public class SeasonTrackTests : ConfiguredTest
{
    public SeasonTrackTests()
    {
        var settings = AppSettings.tournament2;
        (settings.tour2_sr_max_level, settings.tour2_sr_coins_bank_max_lvl) = (4, 6);
        (settings.tour2_sr_coins_bank_lvl_amount, settings.tour2_sr_pass_level_shift) = (200, 1);
        settings.tour2_season_rewards_common = settings.tour2_prev_season_rewards_common = Track("ruby:5", "coins:10", "ruby:5", "coins:10");
        settings.tour2_season_rewards_pass = settings.tour2_prev_season_rewards_pass = Track("coins:100", "chest:gold", "coins:250", "chest:gold");
    }

    [Theory]
    [InlineData(0, 0, "", "", false)]
    [InlineData(2, 0, "1", "", true)]
    [InlineData(2, 0, "1,2", "", false)]
    [InlineData(2, 1, "1,2", "1", true)]
    [InlineData(2, 1, "1,2", "2,1", false)]
    [InlineData(12, 0, "12,1,2,3", "", true)]
    [InlineData(6, 1, "1,2,3,4", "1,2,3,4", false)] // the bank is paid after the season
    public void Awards_are_available_until_they_are_collected(int level, int pass, string common, string special, bool has)
    {
        Assert.Equal(has, SeasonTrack.HasAvailableAwards(new() { season_level = level, season_pass = pass, rewards_common = common, rewards_pass = special }));
        Assert.Equal(has || (level > 4 && pass == 1), SeasonTrack.HasAvailableAwards(
            new() { prev_season_level = level, prev_season_pass = pass, prev_rewards_common = common, prev_rewards_pass = special }, previous: true));
    }

    [Theory]
    [InlineData(0, "coins:100x1", "chest:goldx2 coins:250x1 coin_bank:400x1")]
    [InlineData(2, "coins:350x1 chest:goldx1", "chest:goldx1 coin_bank:400x1")]
    [InlineData(4, "coins:350x1 chest:goldx2 coin_bank:200x1", "coin_bank:200x1")]
    [InlineData(9, "coins:350x1 chest:goldx2 coin_bank:400x1", "")]
    public void Awards_of_the_pass_are_summed_up_by_type(int level, string now, string later)
    {
        var sum = SeasonTrack.SumPassAwards(level);
        Assert.Equal((now, later), (Describe(sum.Now), Describe(sum.Later)));

        static string Describe(List<SettingsTournament2AwardItem> awards) => string.Join(' ', awards.Select(award => $"{award.type}:{award.value}x{award.count}"));
    }

    private static List<SettingsTournament2AwardItem> Track(params string[] awards) =>
        [.. awards.Select(award => award.Split(':')).Select((award, index) => new SettingsTournament2AwardItem { key = $"{index + 1}", type = award[0], value = award[1], count = 1 })];
}
