namespace Rules.Tests;

public class EnergyDataTests
{
    [Theory]
    [InlineData(10, 1000, 10, 50)]
    [InlineData(10, 1050, 11, 300)]
    [InlineData(10, 6749, 29, 1)]
    [InlineData(10, 6750, 30, 0)]
    [InlineData(9.6f, 1050, 10.6f, 300)]
    [InlineData(35, 9999, 35, 0)]
    public void Energy_regenerates_point_by_point_up_to_the_limit(float count, int now, float energy, int untilNext)
    {
        var data = new EnergyData { count = count, limit = 30, stamp = 49_750, now = 50_000 };
        data.ToLocalClock(1000);
        data.ToLocalClock(1000);

        Assert.Equal(untilNext, data.Regenerate(now, 300));
        Assert.Equal(energy, data.currentCount, 0.001f);
    }

    [Fact]
    public void Energy_does_not_regenerate_without_a_configured_time()
    {
        var data = new EnergyData { count = 5, limit = 30 };
        Assert.Equal(0, data.Regenerate(100, 0));
        Assert.Equal(5, data.currentCount);
    }
}
