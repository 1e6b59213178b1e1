namespace Rules.Tests;

public class OfferContentsTests : ConfiguredTest
{
    [Fact]
    public void Goods_are_parsed_in_groups_with_their_fields()
    {
        var groups = OfferGood.ParseGroups("coins:100,:5,full_reroll:epic:2;keys_gold,rune:rune_wall:gift,");
        var texts = groups.ConvertAll(static group => string.Join(' ', group.Select(static good => good.Text)));
        Assert.Equal(["coins:100 full_reroll:epic:2", "keys_gold rune:rune_wall:gift"], texts);
        var (coins, reroll, key, rune) = (groups[0][0], groups[0][1], groups[1][0], groups[1][1]);
        Assert.Equal((100, "epic", 2), (coins.Number(1), reroll[1], reroll.Number(2)));
        Assert.Equal((1, ""), (key.Number(1, defaultValue: 1), key[1]));
        Assert.Equal((false, true), (key.IsGift, rune.IsGift));
    }

    /// <summary>Offers of the newer configuration files. Daily offers have the amounts for a range of player levels.</summary>
    [Theory]
    [InlineData("fdo", 1, 0, 2)]
    [InlineData("trigger", 1, 0, 1)]
    [InlineData("special_offer", 2, 0, 1)]
    [InlineData("single_offer", 1, 8, 1)]
    [InlineData("multi_offer", 1, 7, 2)]
    [InlineData("single_offer", 1, 9, 0)]
    [InlineData("multi_offer", 1, 0, 0)]
    [InlineData("fdo", 99, 0, 0)]
    [InlineData("other", 1, 0, 0)]
    public void An_offer_is_found_by_its_type_id_and_level(string type, int id, int level, int prices)
    {
        var offer = OfferContents.Find(new Offer2Data { off_type = type, off_id = id, buffer = $$"""{"level":{{level}}}""" });
        Assert.Equal(prices, offer?.Prices.Length ?? 0);
        Assert.Equal(prices, offer?.GoodsByPrice.Count ?? 0);
        Assert.Equal(prices, offer?.Badges.Count ?? 0);
        if (type != "multi_offer" || offer == null)
            return;
        var item = AppSettings.o2_multi_offers.items[0];
        var goods = item.goods.Split(',').Zip(item.level7_hi.Split(','), static (good, amount) => $"{good}:{amount}");
        Assert.Equal(goods, offer.GoodsByPrice[1].Select(static good => good.Text));
    }
}
