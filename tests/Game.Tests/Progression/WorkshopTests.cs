using Engine;

namespace Game.Tests;

/// <summary>The workshop with a hero of level 20 and all his things.</summary>
public class WorkshopTests : HeroThingsTest
{
    public WorkshopTests()
    {
        AppData.profileData.indicators = new();
        Server.Answer("//hero/get_player_params", "{}");
    }

    [Theory]
    [InlineData("English", "")]
    [InlineData("German", " German")]
    public void Every_tab_shows_what_it_costs_and_brings(string language, string suffix)
    {
        JsonLocalization.Instance.Language = language;
        var screen = Open();
        Pictures.SaveAllShapes("workshop/create" + suffix);
        screen.switchPage("Upgrade");
        Pictures.Save("workshop/upgrade choose" + suffix);
        screen.upgradePage.ShowThing($"Item_{Worn("weapon").id}");
        Pictures.SaveAllShapes("workshop/upgrade" + suffix);
        screen.switchPage("Reroll");
        Pictures.Save("workshop/reroll choose" + suffix);
        screen.rerollPage.selectItem(Hero.items!.First(static item => item.rarity == "alien").id);
        Pictures.SaveAllShapes("workshop/reroll" + suffix);
        screen.switchPage("Melt");
        Pictures.SaveAllShapes("workshop/melt" + suffix);
        Assert.Empty(Problems);
    }

    [Fact]
    public void A_blow()
    {
        var screen = Open();
        var item = Hero.items!.First(static item => item.stars < 4);
        screen.switchPage("Upgrade");
        screen.upgradePage.ShowThing($"Item_{item.id}");
        Server.Answer("//hero/upgrade_item", Json.Write(new WorkshopUpgradeItemData { item_id = item.id, stars = item.stars + 1, value = item.value + 5 }));
        TapButton(screen, "Upgrade");
        Until(() => screen.stage.IsBusy);
        for (var i = 0; i < 14; i++)
        {
            Pictures.Save($"workshop/blow {i}");
            Frames(4);
        }
    }

    private CharacterItemData Worn(string slot) => Hero.items!.Find(item => item.is_wearing && item.slottype == slot)!;

    private WorkshopController Open(Action<WorkshopData>? change = null)
    {
        var data = new WorkshopData
        {
            items = Hero.items,
            runes = Hero.runes,
            pets = Hero.pets,
            gems = Hero.gems,
            parts = new() { parts_common = 120, parts_uncommon = 64, parts_rare = 31, parts_epic = 8, parts_legendary = 2, gorvinium = 45 },
            create = new() { state = "idle", level = 20, rarity = "epic", slottype = "weapon" },
            melt = new() { state = "idle", rarity = "rare" },
        };
        (AppData.coins, AppData.ruby) = (1850, 75);
        change?.Invoke(data);
        Server.Answer("//hero/workshop", Json.Write(data));
        return Open<WorkshopController>(PopupType.WORKSHOP);
    }
}
