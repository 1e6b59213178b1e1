namespace Rules.Tests;

public class OpponentsTests : ConfiguredTest
{
    /// <summary>Neither a dead stretch nor a wall after a jump with the time machine.</summary>
    [Fact]
    public void Each_round_of_the_campaign_goes_on_where_the_last_one_has_ended()
    {
        for (var round = 1; round <= 5; round++)
        {
            var (last, next) = (Opponents.Campaign(149, false, round - 1), Opponents.Campaign(1, false, round));
            Assert.InRange(next.base_vars.attack / last.base_vars.attack, 0.97f, 1.05f);
            Assert.InRange(Opponents.CampaignLevel(150, round), Opponents.CampaignLevel(1, round), AppSettings.lut.max_level);
        }
    }
}
