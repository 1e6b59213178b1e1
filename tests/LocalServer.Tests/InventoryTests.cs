namespace LocalServer.Tests;

public class InventoryTests : ServerTest
{
    [Fact]
    public async Task The_bag_can_be_enlarged_up_to_its_limit()
    {
        var me = await LogIn();
        await Change(me, player => player.Wallet.ruby = 24);
        var first = await me.Ask<BuyExtraSlotsData>("hero/enlarge_inv");
        Assert.Equal((65, 1, 14), (first.invent_limit, first.invent_buy_cnt, first.ruby));
        Assert.Equal(1008, await me.GetError("hero/enlarge_inv"));

        await Change(me, player => player.Wallet.ruby = 10_000);
        var last = first;
        while (last.invent_limit < AppSettings.global.invent_max_items_cnt)
            last = await me.Ask<BuyExtraSlotsData>("hero/enlarge_inv");
        Assert.NotEqual(0, await me.GetError("hero/enlarge_inv"));
        var hero = await me.Ask<CharacterData>("hero/character");
        Assert.Equal((last.invent_limit, last.invent_buy_cnt), (hero.invent_limit, hero.invent_buy_cnt));
    }

    [Fact]
    public async Task A_full_bag_refuses_chests_until_an_item_is_broken_up()
    {
        Restart(development: true);
        var me = await LogIn();
        var id = 0;
        while (await me.GetError("chests/free_chest", ("chest", "arena_gold")) is var refusal)
        {
            if (refusal == 0)
                continue;
            Assert.Equal(1005, refusal);
            break;
        }
        var hero = await me.Ask<CharacterData>("hero/character");
        var bag = hero.items!.Where(static item => !item.is_wearing).ToList();
        Assert.InRange(bag.Count, hero.invent_limit, hero.invent_limit + 10);
        while (bag.Count - id >= hero.invent_limit)
            Assert.Equal(0, await me.GetError("hero/break_into_parts", ("id", $"{bag[id++].id}")));
        Assert.Equal(0, await me.GetError("chests/free_chest", ("chest", "arena_gold")));
    }
}
