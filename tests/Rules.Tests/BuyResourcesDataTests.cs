namespace Rules.Tests;

public class BuyResourcesDataTests
{
    [Fact]
    public void Amounts_are_stored_by_name_in_the_order_of_the_server()
    {
        string[] names =
        [
            "coins", "ruby", "dust", "crystals", "gorvinium", "tokens",
            "parts_common", "parts_uncommon", "parts_rare", "parts_epic", "parts_legendary", "tal_pts",
            "keys_silver", "keys_gold", "keys_diamond", "keys_onix", "keys_fire",
        ];
        var wallet = new BuyResourcesData();
        Assert.Equal(names.Select(name => (name, 0)), wallet.All);

        foreach (var (index, name) in names.Index())
            wallet[name] = 100 + index;

        Assert.Equal(names.Select((name, index) => (name, 100 + index)), wallet.All);
        Assert.Equal((100, 116), (wallet.coins, wallet.keys_fire));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-15)]
    [InlineData(int.MaxValue)]
    [InlineData(int.MinValue)]
    public void Amounts_can_be_read_back(int amount) => Assert.Equal(amount, new BuyResourcesData { dust = amount }.dust);
}
