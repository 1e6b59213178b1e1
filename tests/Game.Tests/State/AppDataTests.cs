namespace Game.Tests;

public class AppDataTests : IDisposable
{
    private readonly List<string> told = [];

    public AppDataTests()
    {
        DontDestroyMono.DestroyAll();
        EventManager.StartListening("onResourcesUpdate", param => told.Add(Text((ResourcesEventParam)param!)));
        Reports.Sink = (_, name, values) => told.Add($"{name} {values["value"]} {values["popup"]}/{values["descr"]}");

        static string Text(ResourcesEventParam change) => $"{change.resType} = {change.value}";
    }

    public void Dispose()
    {
        DontDestroyMono.DestroyAll();
        Reports.Sink = null;
    }

    [Fact]
    public void A_changed_balance_is_announced_and_the_currencies_are_reported()
    {
        AppData.coins = 40;
        AppData.ruby = 25;
        Assert.Empty(told);

        AppData.setCoins(100, "Shop", "Award");
        AppData.setCoins(100, "Shop", "Award");
        AppData.setRuby(10, "Jewelry", "Buy scroll");
        AppData.setGorvinium(3, "", "");
        AppData.setCrystals(2, "", "");
        Assert.Equal(
            [
                "Coins = 100", "Get Coins 60 Shop/Award", "Coins = 100", "Ruby = 10", "Spent Ruby 15 Jewelry/Buy scroll",
                "gorvinium = 3", "Get Gorvinium 3 /", "Crystals = 2", "Get Crystals 2 /",
            ], told);
    }

    [Fact]
    public void Other_balances_are_announced_under_their_names_and_not_reported()
    {
        AppData.setDust(1, "", "");
        AppData.setTalPts(2, "", "");
        AppData.setTokens(3, "", "");
        AppData.setParts("parts_rare", 4, "", "");
        AppData.setKeys("keys_gold", 5, "", "");

        Assert.Equal(["Dust = 1", "Tal_pts = 2", "Tokens = 3", "parts_rare = 4", "keys_gold = 5"], told);
        Assert.Equal((1, 2, 3, 4, 5),
            (AppData.dust, AppData.tal_pts, AppData.tokens, AppData.getParts("parts_rare"), AppData.getKeys("keys_gold")));
        Assert.Throws<ArgumentException>(() => AppData.setParts("parts_alien", 1, "", ""));
    }

    [Fact]
    public void A_changed_rune_or_pet_replaces_all_with_its_key_or_is_added()
    {
        var announced = new List<object?>();
        EventManager.StartListening("onItemUpdated", param =>
        {
            var update = (ItemUpdateEventParam)param!;
            announced.Add(update.rune ?? (object?)update.pet);
        });
        AppData.profileData.runes = [new() { key = "a" }, new() { key = "b" }, new() { key = "a" }];
        var a = new RuneItemData { key = "a", level = 2 };
        var c = new RuneItemData { key = "c" };
        var pet = new PetItemData { key = "dog" };

        AppData.updateRune(a);
        AppData.updateRune(c);
        AppData.updatePet(pet);

        Assert.Equal([2, 0, 2, 0], AppData.profileData.runes.Select(rune => rune.level));
        Assert.Same(c, AppData.runeData("c"));
        Assert.Same(pet, AppData.petData("dog"));
        Assert.Null(AppData.petData("cat"));
        Assert.Equal([a, c, pet], announced);
    }

    [Fact]
    public void A_restart_forgets_the_player()
    {
        AppData.coins = 5;
        AppData.myId = 7;
        AppData.profileData = Json.Read<MainData>("""{ "premium": 60 }""")!;

        DontDestroyMono.DestroyAll();

        Assert.Equal((0, 0, 0), (AppData.coins, AppData.myId, AppData.profileData.premium));
    }

    [Fact]
    public void Values_that_the_profile_lacks_keep_their_defaults()
    {
        var profile = Json.Read<MainData>("""{ "profile": { "nick": "Ann", "sfx": false }, "clan": { "id": 3 }, "mine": {} }""")!;

        var player = profile.profile;
        Assert.Equal(("Ann", true, false, -1), (player.nick, player.music, player.sfx, player.bbt_exp));
        Assert.Equal(-1, profile.idt_scenario);
        Assert.True(profile.daily_bonus.collected);
        Assert.Equal((3, "1,1,1,#FFFFFF,#FFFFFF", 0), (profile.clan.id, profile.clan.icon, profile.clan.chest.progress[1]));
        Assert.Equal((-1, -1), (profile.mine.new_progress, profile.mine.new_award_idx));
        Assert.Equal(1f, profile.player_params.base_vars.attack);
    }
}
