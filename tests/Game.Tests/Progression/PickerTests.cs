using Engine;
using static Game.SlotSelectOpenData;

namespace Game.Tests;

public class PickerTests : ServerTest
{
    private readonly CharacterData hero;

    public PickerTests()
    {
        Files.WriteAll();
        AppData.hero = hero = Examples.Hero(bag: 40);
        hero.gemsData = new(hero.gems);
        EventHolder<GemsHandlerData>.Send(hero.gemsData);
        AppData.profileData.profile.level = 20;
        AppData.profileData.items = hero.items!.FindAll(static item => item.is_wearing);
        AppData.profileData.player_params = hero.player_params!;
        hero.pets.Add(new() { key = "pet_vampire", rarity = "alien", is_wearing = true, level = 3 });
        hero.pets.Add(new() { key = "pet_carnival", rarity = "legendary", is_new = true });
    }

    [Theory]
    [InlineData(SlotSelectType.item, "weapon", 3)]
    [InlineData(SlotSelectType.rune, "gloves", 0)]
    [InlineData(SlotSelectType.pet, "pet", 2)]
    [InlineData(SlotSelectType.skin, "armor", 0)]
    [InlineData(SlotSelectType.skin, "shield", -1)]
    public void Pictures_of(SlotSelectType kind, string slot, int chosen)
    {
        var popup = Open<SlotSelectPopup>(PopupType.SLOT_SELECT, new SlotSelectOpenData(kind, slot, hero));
        if (chosen >= 0) Tap(popup.itemsBox.Children[chosen].Below<ItemSlot>()!.Node);
        Pictures.SaveAllShapes($"progression/select {kind} {slot}");
        JsonLocalization.Instance.Language = "German";
        Frames(2);
        Pictures.Save($"progression/select {kind} {slot} German");
        Assert.Empty(Problems);
    }

    [Fact]
    public void Pictures_of_sockets()
    {
        var item = hero.items!.Find(static item => item.slottype == "weapon" && item.is_wearing)!;
        hero.gems!.Add(new() { id = 901, keyword = "attack", rarity = "legendary", level = 9, is_binded = true });
        hero.gemsData = new(hero.gems);
        item.gems = new() { count = 2, vars = [new() { name = "attack", id = 901 }, new() { name = "dodge" }] };
        Open<SlotGemsPopup>(PopupType.SLOT_GEMS, new SlotGemsOpenData("attack", hero.gemsData.GetById(901), item, 0));
        Pictures.SaveAllShapes("progression/socket");
        Open<GemSwapPopup>(PopupType.GEM_SWAP, new GemSwapOpenData(hero.gems[1], hero.gemsData.GetById(901)!, () => { }));
        Pictures.Save("progression/gem swap");
        Open<RecycleGemPopup>(PopupType.RECYCLE_GEM, new RecycleGemOpenData { gemData = hero.gems.Find(static gem => gem.keyword == "attack" && !gem.is_binded)!, gemsHandlerData = hero.gemsData });
        Pictures.Save("progression/gem recycle");
        Open<GemInfoPopup>(PopupType.GEM_INFO, new GemInfoOpenData { gemData = hero.gems.Find(static gem => gem.keyword == "attack" && !gem.is_binded)!, gemsHandlerData = hero.gemsData, isShowButton = true });
        Pictures.Save("progression/gem info");
        Open<RuneInfoPopup>(PopupType.RUNE_INFO, new RuneInfoOpenData { itemData = hero.runes[0], isShowButton = true });
        Pictures.Save("progression/rune info");
        Open<PetInfoPopup>(PopupType.PET_INFO, new PetInfoOpenData { petData = hero.pets[0], characterData = new() { isMy = false } });
        Pictures.Save("progression/pet info");
        Open<SkinInfoPopup>(PopupType.SKIN_INFO, new SkinInfoOpenData { itemData = hero.skins[0], isShowButton = true });
        Pictures.Save("progression/skin info");
        hero.skins.Add(new() { id = 950, keyword = "disco", slottype = "weapon", rarity = "epic", is_wearing = true });
        AppData.profileData.skins = [hero.skins[^1]];
        Open<SkinsPopup>(PopupType.SKINS, new SkinOpendata { characterData = hero });
        Pictures.SaveAllShapes("progression/skins");
        Assert.Empty(Problems);
    }
}
