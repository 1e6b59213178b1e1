using Engine;

namespace Game.Tests;

/// <summary>The layouts that show what an offer does for the player.</summary>
public class OfferGoodsTests : ScreenTest
{
    private static readonly CharacterData hero = Examples.Hero();

    private static readonly (string Skin, string Goods)[] offers =
    [
        ("Stars_upgrade", "stars_upgrade"), ("Rune_upgrade", "rune_upgrade:3"), ("Pet_upgrade", "pet_upgrade:2"), ("Amp_upgrade", "amp_upgrade"),
        ("Gem_upgrade", "gem_upgrade:5"), ("Skill_upgrade", "skill_upgrade:kick:ice:200"), ("Gems_merge", "gems_merge"), ("Gems_from_item", "gems_from_item"),
        ("Level_add", "level_add:2"), ("Full_set", "set_and_weapon:x:viking:epic:0"), ("Set_of_skins", "set_of_skins:midas:legendary,rune:rune_stun,pet:pet_wolf"),
        ("Runes", "rune:rune_stun,rune:rune_cactus,pet:pet_vampire"), ("Keys", "keys_fire:3,coins:1000"), ("Full_reroll", "full_reroll:epic:"),
        ("Hunt_tickets", "bossbat_reset::"), ("Weapon", "weak_slot_item:epic:2"),
    ];

    public OfferGoodsTests()
    {
        Files.WriteAll();
        AppData.profileData = new() { profile = hero.profile!, player_params = hero.player_params!, items = hero.items!.FindAll(static item => item.is_wearing) };
        AppData.profileData.profile.level = 20;
    }

    [Theory]
    [InlineData("English", 600, 310)]
    [InlineData("German", 420, 230)]
    public void Each_tells_what_the_player_gains(string language, int width, int height)
    {
        JsonLocalization.Instance.switchLanguage(language);
        var columns = 1260 / width;
        var rows = 700 / height;
        for (var page = 0; page * columns * rows < offers.Length; page++)
        {
            var sheet = Layouts.Read("Shop/sheet", $"<Panel inset='0'><Grid inset='12' columns='{columns}' gap='24' /></Panel>")!.Create(Scene);
            foreach (var (skin, goods) in offers.Skip(page * columns * rows).Take(columns * rows)) Show(sheet.Below<Grid>()!.Node, skin, goods, width, height);
            Frames(5);
            Pictures.Save($"shop/goods {language} {page + 1}");
            sheet.Destroy();
        }
        Assert.Empty(Problems);
    }

    private static void Show(Node parent, string skin, string goods, int width, int height)
    {
        var card = Layouts.Read("Shop/card", $"<OfferInfo width='{width}' height='{height}' />")!.Create<OfferInfo>(parent)!;
        card.offerGoods = [goods];
        card.offerData = new() { off_type = "trigger", off_id = 1, buffer = Json.Write(Made(goods)) };
        (Layouts.Find("Shop/Goods/" + skin) ?? throw new ArgumentException(skin)).Create(card.Node);
    }

    private static Offer2BufferData Made(string goods)
    {
        var made = new Offer2BufferData { amp_id = 1, gems = [new() { id = 1, keyword = "attack", rarity = "rare", level = 2 }, new() { id = 2, keyword = "attack", rarity = "rare" }] };
        if (goods.StartsWith("set")) made.items = [.. new[] { "weapon", "helmet", "chest", "pants", "boots", "gloves", "shoulders", "shield" }.Select(static slot => Item(slot))];
        else if (goods.StartsWith("rune_up")) made.rune_key = "rune_cactus";
        else if (goods.StartsWith("pet_up")) made.pet_key = "pet_wolf";
        else made.items = [Item("weapon")];
        return made;
    }

    private static CharacterItemData Item(string slot)
    {
        var item = Loot.Make(slot, "epic", 20, new Random(3));
        item.itemkey = slot + "_viking";
        item.gems.vars = [new() { name = "attack" }, new() { name = "dodge" }, new() { name = "crit_chance" }];
        return item;
    }
}
