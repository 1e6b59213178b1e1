using Engine;

namespace Game.Tests;

/// <summary>The cells of the first version of the shop.</summary>
public sealed class OlderShopTests : ScreenTest
{
    private readonly Node sheet;

    public OlderShopTests()
    {
        Files.CopyConfiguration();
        var panel = Layouts.Read("Shop/sheet", "<Panel inset='0'><Grid columns='6' gap='8' tall.columns='3' /></Panel>")!;
        sheet = panel.Create(Scene).FindBelow<Grid>()!.Node;
    }

    [Theory]
    [InlineData("advert", 1, 0, 7200, "ButtonShow")]
    [InlineData("advert", 1, 60, 7200, "Timer")]
    [InlineData("advert", 2, 60, 7200, "ButtonOpen")]
    [InlineData("campaign_rare", 0, 60, 7200, "ButtonBuy Timer")]
    [InlineData("campaign_rare", 0, 0, 7200, "ButtonFree")]
    [InlineData("campaign_rare", 0, 0, -1, "ButtonBuy")]
    [InlineData("campaign_epic", 0, 0, 7200, "ButtonBuy")]
    public void A_chest_is_free_or_has_a_price_or_a_countdown(string kind, int videos, int left, int time, string seen)
    {
        var cell = Create<ShopChestItem>();
        var state = new ShopData { advert_count = videos, advert_exp = left, campaign_rare_exp = left };
        cell.updateItem(kind, new() { type = "coins", count = 2, price = "200", time = time }, state);
        Assert.Equal(seen, Seen());
        if (left == 0 || !seen.Contains("Timer"))
            return;
        for (var second = 0; second <= left + 1; second++)
            GameLoop.Frame(1);
        Assert.Equal(kind == "advert" ? "ButtonShow" : "ButtonFree", Seen());

        string Seen()
        {
            Node[] parts = [cell.buttonBuy.Node, cell.buttonFree, cell.buttonShow, cell.buttonOpen, cell.timerPanel];
            var shown = parts.Where(static part => part.Active);
            return string.Join(' ', shown.Select(part => part == cell.timerPanel ? "Timer" : part.Name));
        }
    }

    [Fact]
    public void Picture_of_all_cells()
    {
        var shop = new ShopData
        {
            advert_count = 1,
            campaign_rare_exp = 5000,
            forever_buffs = new() { eday_coins = 1, eday_coins_exp = 9000 },
        };
        foreach (var kind in new[] { "advert", "campaign_uncommon", "campaign_rare", "campaign_alien" })
            Create<ShopChestItem>().updateItem(kind, new() { type = "ruby", count = 2, price = "75" }, shop);
        var daily = Create<ShopDailyItem>();
        daily.updateItem(AppSettings.foreverBuffs, shop);
        Create<ShopBuffItem>().updateItem(4000, "attack");
        Frames(40);
        Assert.Equal([true, false], daily.bonusTime.Select(static timer => timer.Node.Active));
        Pictures.SaveAllShapes("shop/older cells");
        Assert.Empty(Problems);
    }

    private T Create<T>() where T : Component => Layouts.Find("Retired/" + typeof(T).Name)!.Create<T>(sheet)!;
}
