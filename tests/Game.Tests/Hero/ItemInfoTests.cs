using Engine;

namespace Game.Tests;

public class ItemInfoTests : ServerTest
{
    private readonly CharacterData hero;

    public ItemInfoTests()
    {
        Files.WriteAll();
        hero = Examples.Hero(40);
        hero.gemsData = new(hero.gems);
        EventHolder<GemsHandlerData>.Send(hero.gemsData);
        AppData.profileData = new() { profile = hero.profile!, player_params = hero.player_params!, items = hero.items!.FindAll(static item => item.is_wearing) };
    }

    [Theory]
    [InlineData("common")]
    [InlineData("uncommon")]
    [InlineData("epic")]
    [InlineData("alien")]
    public void Pictures_of(string rarity)
    {
        Open(hero.items!.Last(item => item.rarity == rarity && !item.is_wearing));
        Pictures.SaveAllShapes("hero/item info " + rarity);
        Assert.Empty(Problems);
    }

    private ItemInfoPopup Open(CharacterItemData item, bool own = true) =>
        Open<ItemInfoPopup>(PopupType.ITEM_INFO, new ItemInfoOpenData { itemData = item, gemsHandlerData = hero.gemsData, isShowButton = own });
}
