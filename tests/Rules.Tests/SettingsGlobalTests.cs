namespace Rules.Tests;

public class SettingsGlobalTests
{
    [Theory]
    [InlineData(10, 5, 50, 0, 10)]
    [InlineData(10, 5, 50, 3, 25)]
    [InlineData(10, 5, 50, 8, 50)]
    [InlineData(10, 5, 50, 20, 50)]
    [InlineData(0, 0, 50, 4, 1)]
    public void Each_bag_extension_costs_more_up_to_a_maximum(int first, int more, int most, int bought, int price)
    {
        var settings = new SettingsGlobal { invent_enlarge_price_arr = ["", $"{first}", $"{more}", $"{most}"] };
        Assert.Equal(price, settings.GetPriceSlots(bought));
    }
}
