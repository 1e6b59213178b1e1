namespace Game.Tests;

public sealed class ItemScreenTests : EngineTest
{
    private readonly GameFiles files = new();
    private readonly List<string> dots = [];
    private readonly List<string> reports = [];

    public ItemScreenTests()
    {
        files.Write("runes", """{"items": [{"keyword": "stun", "slottype": "boots", "rarity": "epic"}]}""");
        files.Write("pets2", """{"items": [{"keyword": "dog", "rarity": "rare"}]}""");
        files.Write("amplifications", """{"items": [{"id": 4, "keyword": "attack"}]}""");
        Reports.Sink = (_, name, values) => reports.Add($"{name} {values["value"]} {values["popup"]}/{values["descr"]}");
        Root.Add<IndicatorsManager>();
        EventManager.StartListening("onIndicatorOn", param =>
        {
            var dot = (IndicatorStateEventParam)param!;
            if (dot.isOn)
                dots.Add(dot.name);
        });
    }

    public override void Dispose()
    {
        Reports.Sink = null;
        files.Dispose();
        base.Dispose();
    }

    [Fact]
    public void A_new_balance_is_set_and_rewards_are_added_to_it()
    {
        AppData.ruby = 10;
        AppData.coins = 50;

        var parts = new ShopPartItem { key = "parts_epic", add = 2 };
        var shown = Collect(new ShopBuyData { ruby = 120, ruby_add = 5, coins_add = 7, part = parts });

        Assert.Equal((125, 57, 2), (AppData.ruby, AppData.coins, AppData.getParts("parts_epic")));
        Assert.Equal(["coins 7", "ruby 5", "parts_epic 2"], shown);
        Assert.Equal(["Get Ruby 110 Shop/Spent", "Get Coins 7 Shop/Award", "Get Ruby 5 Shop/Award"], reports);
    }

    [Theory]
    [InlineData(typeof(BuyExtraSlotsData))]
    [InlineData(typeof(BuyKeyData))]
    [InlineData(typeof(BuyScrollData))]
    [InlineData(typeof(Chest))]
    [InlineData(typeof(CreateGemData))]
    [InlineData(typeof(GemBindData))]
    [InlineData(typeof(GemUnbindData))]
    [InlineData(typeof(ItemsCollectData))]
    [InlineData(typeof(MergeGemData))]
    [InlineData(typeof(PlayerAmpUpgrade))]
    [InlineData(typeof(PlayerTalentUpgrade))]
    [InlineData(typeof(ShopBuyData))]
    [InlineData(typeof(SpeedupGemData))]
    [InlineData(typeof(TournamentSkipLevelData))]
    [InlineData(typeof(UpgradeGemData))]
    [InlineData(typeof(WorkshopSpeedupData))]
    public void An_answer_without_balances_keeps_the_old_ones(Type answer)
    {
        (AppData.coins, AppData.ruby, AppData.dust, AppData.tokens) = (1, 2, 3, 4);
        Assert.Empty(Collect(Json.Read(answer, "{}")!));
        Assert.Equal((1, 2, 3, 4), (AppData.coins, AppData.ruby, AppData.dust, AppData.tokens));
    }

    [Fact]
    public void A_balance_of_0_is_set_and_no_reward_is_shown()
    {
        AppData.ruby = 10;
        Assert.Empty(Collect(new ShopBuyData { ruby = 0 }));
        Assert.Equal(0, AppData.ruby);
    }

    [Fact]
    public void Rewards_come_in_the_order_of_the_fields()
    {
        var shown = Collect(new ItemsCollectData
        {
            out_goods = [new() { type = "gem" }, new() { type = "medals", value = "3" }],
            coins_add = 5,
            tour_season_pass = 3,
            premium_exp = 86_400,
            premium_days = 1,
            skinSet = "pirate",
            attack = 10,
            attack_days = 2,
            attack_idx = 1,
        });

        Assert.Equal(
            [
                "premium", "coins 5", "season_pass 1", "attack", "gem", "medals 3",
                "skinSet pirate:armor", "skinSet pirate:weapon", "skinSet pirate:shield",
            ], shown.Select(text => text.Split(" {")[0]));
        Assert.Contains("\"attack_value\":10,\"attack_days\":2,\"attack_idx\":1", shown[3]);
        Assert.Equal(86_400, AppData.profileData.premium);
        Assert.Equal(["skins", "skins_armor", "skins", "skins_weapon", "skins", "skins_shield"], dots);
    }

    [Fact]
    public void Rewards_of_the_profile_are_shown_without_being_added_again()
    {
        var energy = new List<EnergyData?>();
        EventManager.StartListening("updateEnergy", param => energy.Add(((TopBarEventParam)param!).energy));
        var profile = new ProfileData { coins = 500, eday_coins = 100, is_offerwall_coins = 20, energy = new() { limit = 30 } };

        var awards = ItemScreen.CollectAllAwards(profile, "Daily", "Bonus", addValues: false)!;

        Assert.Equal(["100", "20"], awards.awards.Select(award => award.value));
        Assert.Equal(0, AppData.coins);
        Assert.Equal(["Get Coins 100 Daily/Bonus", "Get Coins 20 Offerwall/Reward"], reports);
        Assert.Same(profile.energy, Assert.Single(energy));
    }

    [Fact]
    public void Rewards_are_added_even_if_they_are_not_shown()
    {
        Assert.Null(ItemScreen.CollectAllAwards(new ShopBuyData { coins_add = 5 }, "Shop", "Award", showScreens: false));
        Assert.Equal(5, AppData.coins);
    }

    [Fact]
    public void Runes_pets_powers_and_talent_points_are_added_at_once()
    {
        AppData.profileData.amp_data = "7:2";
        AppData.tal_pts = 3;

        Collect(new CollectedAwardsData
        {
            awards =
            [
                new() { type = "rune", value = "stun" },
                new() { type = "rune", value = "unknown" },
                new() { type = "pet", value = "dog" },
                new() { type = "amplification", value = "attack" },
                new() { type = "amplification", value = "unknown" },
                new() { type = "tal_pts", value = "2" },
            ],
        });

        var rune = Assert.Single(AppData.profileData.runes);
        Assert.Equal(("stun", "boots", "epic", 0), (rune.key, rune.slottype, rune.rarity, rune.level));
        Assert.Equal("rare", Assert.Single(AppData.profileData.pets).rarity);
        Assert.Equal(("7:2,4:0", 5), (AppData.profileData.amp_data, AppData.tal_pts));
        Assert.Equal(["runes_boots", "runes", "items", "items_pet", "talents"], dots);
    }

    [Fact]
    public void Items_and_gems_come_with_what_the_reveal_screen_needs()
    {
        var gem = new GemItemData { id = 3 };
        var claim = ItemScreen.CollectAllAwards(new ClaimGemData { gem = gem }, "", "")!;
        Assert.Same(gem, Assert.Single(claim.awards).screenData);

        var chest = Assert.Single(Collect(new Chest { chest = "advert", chest_items = [new() { id = 77 }] }));
        Assert.Contains("\"id\":77", chest);
        var battle = new BattleData { rewards = new() { coins = 9 }, premium = 60, tokens_add = 4 };
        Assert.Equal("tokens 4", Assert.Single(Collect(battle)));
    }

    [Theory]
    [InlineData("Coins", "", "coins", "coins", "")]
    [InlineData("gorvinium", "", "gorvinium", "gorvinium", "")]
    [InlineData("Event_tokens", "", "tokens", "tokens", "")]
    [InlineData("TalPts", "", "tal_pts", "talent", "")]
    [InlineData("Chest", "advert", "chest_open", "advert", "")]
    [InlineData("Key", "gold", "key", "gold", "")]
    [InlineData("Parts", "parts_legendary", "parts_legendary", "legendary", "")]
    [InlineData("Parts", "gorvinium", "gorvinium", "alien", "")]
    [InlineData("SkinSet", "pirate", "skinSet", "skinSet", "pirate")]
    public void A_reward_is_shown_as_an_item_of_its_kind(string type, string name, string slot, string rarity, string keyword)
    {
        var item = ItemScreen.createItem(type, 12, name)!;
        Assert.Equal((slot, rarity, keyword, 12), (item.slottype, item.rarity, item.keyword, item.value));
    }

    [Theory]
    [InlineData("Tour_medals")]
    [InlineData("coins")]
    [InlineData("Gorvinium")]
    public void An_unknown_reward_is_not_shown(string type) => Assert.Null(ItemScreen.createItem(type, 1));

    /// <summary>The player hasn't got them either.</summary>
    [Theory]
    [InlineData("attack")]
    [InlineData("health")]
    [InlineData("premium")]
    [InlineData("chest")]
    [InlineData("item")]
    public void A_reward_whose_details_can_not_be_read_is_not_shown(string type) =>
        Assert.Empty(ItemScreen.GetCharacterItemDatas([new() { type = type, value = "5", data = "<html>" }]));

    private static List<string> Collect(object answer) =>
        [.. (ItemScreen.CollectAllAwards(answer, "Shop", "Award", statSpendDescr: "Spent")?.awards ?? [])
            .Select(award => string.Join(' ', new[] { award.type, award.value, award.data }.Where(text => text != "")))];
}
