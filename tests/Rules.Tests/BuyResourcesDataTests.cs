namespace Rules.Tests;

public class BuyResourcesDataTests
{
    [Fact]
    public void Each_amount_has_its_own_place_under_its_name_in_the_order_of_the_server()
    {
        string[] names =
        [
            "coins", "ruby", "dust", "crystals", "gorvinium", "tokens", "parts_common", "parts_uncommon", "parts_rare", "parts_epic",
            "parts_legendary", "tal_pts", "keys_silver", "keys_gold", "keys_diamond", "keys_onix", "keys_fire",
        ];
        var wallet = new BuyResourcesData();
        Assert.Equal(names.Select(name => (name, 0)), wallet.All);

        foreach (var (place, name) in names.Index()) wallet[name] = 100 + place;

        Assert.Equal(names.Select((name, place) => (name, 100 + place)), wallet.All);
        Assert.Equal((100, 116), (wallet.coins, wallet.keys_fire));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-15)]
    [InlineData(int.MaxValue)]
    [InlineData(int.MinValue)]
    public void An_amount_comes_back_as_it_was(int amount) => Assert.Equal(amount, new BuyResourcesData { dust = amount }.dust);
}
