using Engine;

namespace Game.Tests;

public class SmallScreensTests : ServerTest
{
    public SmallScreensTests() => Files.WriteAll();

    [Theory]
    [InlineData("English")]
    [InlineData("German")]
    public void Pictures_of(string language)
    {
        JsonLocalization.Instance.Language = language;
        var hero = Examples.Hero(40);
        Open<FullInventoryPopup>(PopupType.INVENTORY_FULL);
        Pictures.SaveAllShapes("hero/bag full " + language);
        Screens.CloseAll();
        Open<CharacterResetPopup>(PopupType.CHARACTER_RESET);
        Pictures.SaveAllShapes("hero/reset " + language);
        Screens.CloseAll();
        foreach (var chest in new[] { "equipment_premium", "campaign_alien" })
        {
            Open<ChestInfoPopup>(PopupType.CHEST_INFO, new ChestInfoOpenData { chestType = chest });
            Pictures.SaveAllShapes($"hero/chest info {chest} {language}");
            Screens.CloseAll();
        }
        foreach (var rarity in new[] { "legendary", "alien" })
        {
            Open<RecyclePopup>(PopupType.ITEM_RECYCLE, new ItemRecycleOpenData { itemData = hero.items!.First(item => item.rarity == rarity) });
            Pictures.SaveAllShapes($"hero/recycle {rarity} {language}");
            Screens.CloseAll();
        }
        int[] counts = [0, 6, hero.items!.Count];
        foreach (var count in counts) Server.Answer("//main/get_all_items", Json.Write(new CharacterData { items = hero.items[..count] }));
        foreach (var count in counts)
        {
            Open<ItemSelectPopup>(PopupType.ITEM_SELECT);
            Pictures.SaveAllShapes($"hero/item select {count} {language}");
            Screens.CloseAll();
        }
        Assert.Empty(Problems);
    }
}
