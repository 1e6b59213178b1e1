namespace Rules.Tests;

public class OpponentsTests : ConfiguredTest
{
    /// <summary>Neither a dead stretch nor a wall after a jump with the time machine.</summary>
    [Fact]
    public void Each_round_of_the_campaign_goes_on_where_the_last_one_has_ended()
    {
        for (var round = 1; round <= 5; round++)
        {
            var (last, next) = (Opponents.CampaignStrength(149, false, round - 1), Opponents.CampaignStrength(1, false, round));
            Assert.InRange(next / last, 0.97f, 1.05f);
            Assert.InRange(Opponents.CampaignLevel(150, round), Opponents.CampaignLevel(1, round), AppSettings.lut.max_level);
        }
    }

    /// <summary>Their figures stay about as large as heroes' are, and they become no weaker by it.</summary>
    [Theory]
    [InlineData("C1", 0, 0.55)]
    [InlineData("C81", 0, 1.4)]
    [InlineData("C1", 3, 3.3)]
    public void What_is_not_seen_of_an_opponent_is_in_his_strikes_and_guards(string id, int round, double hidden)
    {
        var level = AppSettings.campaignList.Levels(round).Find(level => level.id == id)!;
        var number = AppSettings.campaignList.Number(level, round);
        var (opponent, strong) = (Opponents.Campaign(level, round), Opponents.Make(Opponents.CampaignLevel(number, round), Opponents.CampaignStrength(number, false, round)).base_vars);
        var (figures, stats) = (opponent.Figures.base_vars, opponent.Figures.ext_vars);

        var dealt = figures.attack * opponent.Skills.Average(skill => skill.Percent) / 100 / strong.attack;
        Assert.InRange(dealt * figures.health / (1 - stats.resist_physic / 100) / strong.health, 0.95, 1.05);
        Assert.Equal(hidden, strong.health / figures.health, 0.3);
    }
}
