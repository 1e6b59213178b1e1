namespace LocalServer.Tests;

public class ShopTests : ServerTest
{
    [Fact]
    public async Task Missing_resources_are_sold_at_the_price_that_the_game_shows()
    {
        var me = await LogIn();
        await Change(me, player => player.Wallet.ruby = 50);
        // 300 coins and 5 parts, each with a fifth on top.
        var bought = await Buy(me, "coins:300;parts_common:5");
        var price = AppSettings.shop2.ResourcesPrice([("coins", 300), ("parts_common", 5)]);
        Assert.True(price >= 18);
        Assert.Equal(50 - price, bought.ruby);
        Assert.Equal(["coins 300", "parts_common 5"], bought.resources.Select(row => $"{row.type} {row.value}"));
        Assert.Equal((800, 50 - price), ((await me.Main()).profile.coins, (await me.Main()).profile.ruby));
    }

    [Theory]
    [InlineData("coins:1000000", 1008)]
    [InlineData("coins:2147483647;coins:2147483647;crystals:2147483647", 1008)]
    [InlineData("tal_pts:1", 400)]
    [InlineData("ruby:100", 400)]
    [InlineData("coins:100;keys_gold:1", 400)]
    [InlineData("coins:-100", 400)]
    [InlineData("coins", 400)]
    [InlineData("", 400)]
    public async Task What_is_not_for_sale_or_too_dear_changes_nothing(string resources, int error)
    {
        var me = await LogIn();
        Assert.Equal(error, await me.Try("shop2/resources_buy", ("resources", resources)));
        var profile = (await me.Main()).profile;
        Assert.Equal((500, 50), (profile.coins, profile.ruby));
    }

    [Fact]
    public async Task A_pack_brings_its_rubies_and_the_bonus()
    {
        var me = await LogIn();
        Assert.Equal(340, (await me.Ask<ShopBuyData>("shop2/ruby_buy", ("key", "3"))).ruby_add);
        Assert.Equal(400, await me.Try("shop2/ruby_buy", ("key", "0")));
        Assert.Equal(390, (await me.Main()).profile.ruby);
    }

    private static Task<CollectedResourcesData> Buy(Session me, string resources) => me.Ask<CollectedResourcesData>("shop2/resources_buy", ("resources", resources));
}
