using Engine;

namespace Game.Tests;

public class HeroScreenTests : ServerTest
{
    private readonly CharacterData hero;

    public HeroScreenTests()
    {
        Files.CopyConfiguration();
        hero = ExampleHeroes.CreateHero();
        AppData.myId = 7;
        AppData.profileData = new() { profile = new() { id = 7, nick = "Zog", skin = "gorvin", level = 20 } };
        foreach (var stat in Fields.Of<CharacterExtVars>())
            hero.player_params!.ext_vars.Add(stat.Name, (float)stat.Get(AppSettings.extVars.init_vars)!);
    }

    [Theory]
    [InlineData("English", "")]
    [InlineData("German", " German")]
    public void Pictures_of_all_pages(string language, string suffix)
    {
        JsonLocalization.Instance.Language = language;
        hero.pets[0].is_wearing = suffix.Length == 0;
        var screen = Show();
        Pictures.SaveAllShapes("hero/hero" + suffix);
        screen.switchPage("Powers");
        Pictures.SaveAllShapes("hero/powers" + suffix);
        // The last visible row ends at the panel's edge, so an arrow leads to the others.
        var more = screen.powersPage.Node.Find("GoOn")!;
        Tap(more);
        Frames(30);
        Assert.False(more.Active);
        screen.powersPage.selectAmplification(1);
        Pictures.Save("hero/power" + suffix, 960);
        screen.powersPage.selectAmplification(2);
        Pictures.Save("hero/power closed" + suffix, 960);
        screen.switchPage("Inventory");
        screen.ShowCompareSlotItem(hero.items!.First(item => !item.is_wearing && item.slottype == "weapon"), 0, null);
        Pictures.SaveAllShapes("hero/bag" + suffix);
        screen.switchPage("Hero");
        Pictures.Save("hero/compare" + suffix);
        Assert.Empty(Problems);
    }

    [Theory]
    [InlineData(4, "+1% +2% +3% +4%")]
    [InlineData(7, "+7% +6% +5% +4")]
    public void If_many_stats_change_the_largest_changes_are_shown(int count, string expected)
    {
        Scenes.Fit(960, 1000);
        var item = Item(99, "weapon", 500, "", 0);
        item.ext_vars.vars = [.. Fields.Of<CharacterExtVars>().Take(count).Select((stat, i) => new CharacterItemVars { name = stat.Name, value = i + 1 })];
        hero.items!.RemoveAll(static worn => worn.slottype == "weapon");
        var screen = Show();
        screen.ShowCompareSlotItem(item, 0, null);
        Pictures.Save($"hero/changes {count}", 960, 1000);
        Assert.Equal(expected, string.Join(" ", screen.changes.Children.Select(static change => change.FindBelow<Label>()!.Text)));
    }

    [Fact]
    public void Another_hero_is_shown_with_the_player_s_profile()
    {
        AppData.profileData.clan = new() { id = 3, priv_lvl = 2 };
        hero.clan = new() { id = 3, priv_lvl = 1, name = "The Nibblers" };
        (hero.profile!.league, hero.profile.is_computer) = (5, true);
        hero.pets = [new() { key = "pet_vampire", rarity = "epic" }];
        hero.player_params!.slots!.pet = ["pet_vampire"];
        Show(8);
        Pictures.SaveAllShapes("hero/other");
        Assert.Empty(Problems);
    }

    /// <summary>
    /// The hero is requested again after a change of talents or clan ranks, and the screen may be closed before the answer.
    /// </summary>
    [Fact]
    public void A_late_answer_about_another_hero_is_ignored()
    {
        (hero.profile!.nick, hero.profile.id) = ("Ann", 8);
        Server.Answer("//hero/user_profile", Json.Write(hero));
        Screens.Open(PopupType.CHARACTER, new CharacterOpenData { idCharacter = 8 });
        Answer("characterData", Json.Write(hero));
        Answer("characterEnemyData", """{"profile":{"id":9,"nick":"Bo"}}""");
        Until(() => Screens.GetDataPopup(PopupType.CHARACTER)!.IsLoaded);
        Assert.Equal("Ann", Screens.GetPopup<CharactersController>()!.enemyProfileHeader.playerName.Text);
    }

    [Theory]
    [InlineData(7, 1234.9f, 15, "1 419")]
    [InlineData(7, 50, 25, "62")] // 12.5, rounded to even
    [InlineData(8, 1234, 0.6f, "1 234")] // the percentage of the player's own hero doesn't count
    [InlineData(8, 1000, 10.9f, "1 100")]
    public void Attack_is_rounded_like_in_fights(int id, float attack, float percent, string shown)
    {
        AppData.profileData.player_params.ext_vars.attack = 15;
        (hero.player_params!.base_vars.attack, hero.player_params.ext_vars.attack, hero.amp_data) = (attack, percent, "");
        Assert.Equal(shown, Show(id).attack.number.targetText!.Text.Replace('\u00A0', ' ').Replace('\u202F', ' '));
    }

    [Fact]
    public void New_gear_is_shown_and_counts_at_once()
    {
        var (old, helmet) = (Item(1, "helmet", 100, "resist_all", 5), Item(2, "helmet", 130, "dodge", 2));
        var (gloves, blade) = (Item(3, "gloves", 20, "crit_chance", 1.5f), Item(4, "weapon", 40, "attack", 10));
        (old.is_wearing, helmet.gems) = (true, Socket("block", 9));
        blade.skill = new() { key = "slash", effect = "fire" };
        (hero.items, hero.amp_data) = ([old, helmet, gloves, blade], "");
        hero.gems = [Gem(9, "block", "epic", 5)];
        hero.player_params = new() { base_vars = new() { attack = 0, health = 100 }, ext_vars = new() { resist_fire = 8, resist_physic = 5, resist_ice = 5, resist_electric = 5, resist_poison = 5 }, slots = new() };
        var screen = Show();

        Wear(gloves, 0);
        Wear(blade, 0);
        Wear(blade, 0);
        // As if the first answer was lost: the server has nothing to change when the request is repeated.
        Wear(helmet, 0);

        var own = AppData.profileData.player_params;
        Assert.Equal((60, 130), (own.base_vars.attack, own.base_vars.health));
        Assert.Equal((2, 5, 3, 0, 1.5f, 10), (own.ext_vars.dodge, own.ext_vars.block, own.ext_vars.resist_fire, own.ext_vars.resist_ice, own.ext_vars.crit_chance, own.ext_vars.attack));
        Assert.Equal((false, true), (screen.GetItemDataById(1)!.is_wearing, screen.GetItemDataById(2)!.is_wearing));
        Assert.Equal(["weapon_viking", "fire"], own.slots!.weapon!);
        Assert.NotNull(screen.characterPanel.Find("helmet_slot")!.Child("helmet_viking"));
        Assert.NotNull(screen.characterPanel.Find("magic_fire"));
        Pictures.Save("hero/worn");
        Frames(300);
        Assert.Equal(("66", 0, false), (screen.attack.number.targetText!.Text, screen.changes.Children.Count, screen.shine.Active));
        Assert.Empty(Problems);
    }

    [Theory]
    [InlineData(1, 0, "+50", "", "attack +5")] // a gem for the empty socket
    [InlineData(1, 1, "", "", "")] // the worn item alone clears the comparison
    [InlineData(2, 1, "", "+120", "")]
    [InlineData(3, 1, "-100", "", "crit_chance -4;resist_fire +3;resist_ice +3")]
    [InlineData(4, 0, "+30", "", "attack +3")] // a gem with 8 replaces one with 5
    [InlineData(6, 1, "+20", "+63", "attack +2;health +10")] // its own percentages count, too
    public void Another_item_or_gem_is_compared_with_the_worn_one(int id, int gem, string attack, string health, string stats)
    {
        var (weapon, helmet) = (Item(1, "weapon", 500, "crit_chance", 4), Item(5, "helmet", 50, "", 0));
        (weapon.is_wearing, helmet.is_wearing) = (true, true);
        var (better, worse) = (Item(2, "helmet", 150, "", 0), Item(3, "weapon", 400, "resist_fire", 3));
        worse.ext_vars.vars!.Add(new() { name = "resist_ice", value = 3 });
        var strong = Item(6, "helmet", 60, "health", 10);
        strong.ext_vars.vars!.Add(new() { name = "attack", value = 2 });
        (hero.items, hero.amp_data) = ([weapon, helmet, better, worse, strong], "");
        hero.gems = [Gem(8, "attack", "epic", 5), Gem(9, "attack", "alien", 0)];
        hero.player_params = new() { base_vars = new() { attack = 1000, health = 500 }, ext_vars = new() { health = 20 } };
        weapon.gems = Socket("attack", id == 4 ? 8 : 0);
        var screen = Show();
        var shown = screen.GetItemDataById(id == 4 ? 1 : id)!;
        screen.ShowCompareSlotItem(shown, 0, gem == 0 ? id == 4 ? hero.gems[1] : hero.gems[0] : null);

        Assert.Equal((attack, health), (TextOf(screen.attack.difference), TextOf(screen.health.difference)));
        Assert.Equal(stats, string.Join(';', screen.stats.Values
            .Where(static row => row.difference.Node.Active).Select(static row => $"{row.Node.Name} {row.difference.amount!.Text}")));
        screen.SetBackgroundSelectSlot(false);
        Assert.Equal(("", "", 0), (TextOf(screen.attack.difference), TextOf(screen.health.difference), screen.changes.Children.Count));

        static string TextOf(Change change) => change.Node.Active ? change.amount!.Text : "";
    }

    [Fact]
    public void Answers_change_gems_runes_pets_and_skins()
    {
        var weapon = Item(1, "weapon", 100, "", 0);
        (weapon.is_wearing, weapon.gems) = (true, Socket("attack", 0));
        hero.items = [weapon, Item(2, "weapon", 10, "", 0)];
        hero.gems = [Gem(8, "attack", "epic", 5)];
        hero.runes = [new() { key = "rune_stun", slottype = "weapon", is_wearing = true }, new() { key = "rune_wall", slottype = "weapon" }];
        hero.pets = [new() { key = "pet_wolf", is_wearing = true }, new() { key = "pet_vampire" }];
        hero.player_params = new() { base_vars = new() { attack = 100 }, slots = new() { weapon = ["weapon_viking"] } };
        var screen = Show();
        var slot = screen.slots.Find(static slot => slot.slot == "weapon")!;
        Assert.NotNull(screen.characterPanel.Find("pet_wolf"));

        Answer("bindGem", """{"done":true}""", ("item_id", "1"), ("gem_id", "8"), ("gem_index", "0"));
        Assert.Equal(5, AppData.profileData.player_params.ext_vars.attack);
        Answer("bindGem", """{"done":true}""", ("item_id", "2"), ("gem_id", "8"), ("gem_index", "0"));
        Assert.Equal(5, AppData.profileData.player_params.ext_vars.attack);
        Answer("unbindGem", """{"done":true,"prev_gem_id":8}""", ("item_id", "1"), ("gem_index", "0"));
        Assert.Equal(0, AppData.profileData.player_params.ext_vars.attack);

        var rune = slot.rune.image!.Sprite;
        Answer("wearRune", """{"rune":"rune_wall","prev_item":"rune_stun"}""");
        Assert.NotSame(rune, slot.rune.image.Sprite);
        Assert.Equal((3, 3), (AppData.profileData.player_params.ext_vars.block, screen.stats["block"].difference.value));
        Answer("unwearRune", """{"rune":"rune_wall"}""");
        Assert.Equal((true, false, 0), (slot.rune.Node.Active, slot.rune.selected, AppData.profileData.player_params.ext_vars.block));

        Answer("hirePet", """{"pet":"pet_vampire","prev_pet":"pet_wolf"}""");
        Assert.Equal(("pet_vampire", null), (screen.petCell.petData?.key, screen.characterPanel.Find("pet_wolf")));
        Answer("dismissPet", """{"pet":"pet_vampire"}""");
        Assert.Equal((true, null), (screen.petCell.empty, screen.characterPanel.Find("pet_vampire")));

        Answer("wearSkin", """{"prev_skin":0}""", ("id", hero.skins[0].id.ToString()));
        Assert.NotNull(screen.characterPanel.Find("helmet_midas"));
        Answer("takeoffSkin", $$"""{"done":true,"idUnwear":{{hero.skins[0].id}}}""", ("id", hero.skins[0].id.ToString()));
        Assert.Null(screen.characterPanel.Find("helmet_midas"));
        Assert.Empty(Problems);
    }

    [Fact]
    public void A_power_costs_crystals_and_makes_the_hero_stronger()
    {
        (hero.amp_data, hero.crystals) = ("3:2,1", 100);
        LocalStorageController.session.Set("ShowTab", "Powers");
        var screen = Show();
        Assert.Equal(("Powers", ""), (screen.currentPage, LocalStorageController.session.GetText("ShowTab")));
        var attack = screen.stats["attack"];
        var before = attack.value;
        screen.powersPage.selectAmplification(1);
        Server.Answer("//hero/upgrade_amp", """{"amp_id":1,"level":1,"crystals":70}""");
        screen.powersPage.upgradeCurrentAmp();
        Until(() => Answers.Exists(static answer => answer.name == "ampUpgradeButton"));

        Assert.Contains("//hero/upgrade_amp id=1", Server.Requests);
        Assert.Equal(("3:2,1:1", 70, 1), (AppData.profileData.amp_data, AppData.crystals, screen.powersPage.currentAmp));
        Assert.Equal((before + 2, 2), (attack.value, attack.difference.value));
        Assert.Equal(AppSettings.amplifications.items.Count(static amp => amp.hidden == 0) - 2, screen.powersPage.freeAmpsCount);

        // An unknown id in the player's powers is ignored.
        screen.powersPage.selectAmplification(99);
        Assert.True(screen.powersPage.switchInfoEmpty.Active);
        Assert.Empty(Problems);
    }

    [Fact]
    public void A_second_answer_updates_the_stats_and_keeps_page_and_model()
    {
        var screen = Show();
        var (model, cells) = (screen.characterPanel.Children[0], screen.slots.Count);
        screen.switchPage("Powers");
        Answer("talentsReset", "{}");
        Answer("talentsReset", """{"used_pts":0}""");
        screen.switchPage("Hero");
        Until(() => Answers.Count(static answer => answer.name == "characterData") == 2);
        (hero.player_params!.base_vars.health, hero.player_params.ext_vars.health) = (7777, 0);
        Answer("characterData", Json.Write(hero));
        Assert.Equal(7777, screen.health.number.currentValue);
        Assert.Equal((model, "Hero", cells), (screen.characterPanel.Children[0], screen.currentPage, screen.slots.Count));
        Assert.Equal(2, Server.Count("//hero/character"));

        // The hero has been loaded again, so closing the screen requests nothing.
        screen.closePopup();
        Assert.Equal(0, Server.Count("//hero/get_player_params"));
    }

    /// <summary>As if the player had gone from the empty bag to the chests, and back again.</summary>
    [Fact]
    public void Items_won_on_another_screen_are_shown_on_return()
    {
        (hero.items, hero.runes, hero.pets, hero.skins, hero.gems, hero.amp_data) = ([], [], [], [], [], "");
        hero.player_params!.slots = new();
        var screen = Show();
        screen.switchPage("Inventory");
        var bag = screen.bagPage.FindBelow<InventoryPage>()!;
        var (worn, other) = (Item(1, "helmet", 100, "", 0), Item(2, "helmet", 50, "", 0));
        worn.skill = other.skill = new() { key = "slash", effect = "fire" };
        var reveal = Open<ItemScreenPopup>(PopupType.ITEM_SCREEN, new ItemScreenOpenData { items = [worn, other] });
        Assert.False(screen.Node.IsShown);
        Misc.addAmplification(1);
        for (var taps = 0; Screens.GetPopup(PopupType.ITEM_SCREEN) != null && taps < 20; taps++)
        {
            reveal.Tap();
            Frames(5);
        }
        Until(() => screen.Node.IsShown);

        Assert.Equal((1, false), (bag.countUseSlots, bag.emptyHint.Active));
        Assert.Equal(worn.id, screen.slots.Find(static slot => slot.slot == "helmet")!.cell.itemData?.id);
        Assert.NotNull(screen.characterPanel.Find("helmet_slot")!.Child("helmet_viking"));
        Assert.True(screen.stats["attack"].value > 0);
        Assert.NotNull(screen.powersPage.containerOpen.Child("amp_1"));
        Assert.Empty(Problems);
    }

    private static CharacterItemData Item(int id, string slot, int value, string stat, float percent) => new()
    {
        id = id,
        slottype = slot,
        itemkey = slot + "_viking",
        rarity = "rare",
        value = value,
        ext_vars = new() { vars = stat.Length > 0 ? [new() { name = stat, value = percent }] : [] },
    };

    private static CharacterItemGems Socket(string kind, int gem) => new() { count = 1, vars = [new() { name = kind, id = gem }] };

    private static GemItemData Gem(int id, string stat, string rarity, int level) => new() { id = id, keyword = stat, rarity = rarity, level = level };

    private static void Wear(CharacterItemData item, int old) =>
        Answer("wearCharacterItem", $$"""{"prev_item":{{old}}}""", ("idWear", item.id.ToString()));

    private CharactersController Show(int id = 7)
    {
        hero.profile?.id = id;
        Server.Answer(id == 7 ? "//hero/character" : "//hero/user_profile", Json.Write(hero));
        return Open<CharactersController>(PopupType.CHARACTER, new CharacterOpenData { idCharacter = id });
    }
}
