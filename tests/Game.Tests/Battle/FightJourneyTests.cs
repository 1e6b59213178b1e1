using LocalServer;

namespace Game.Tests;

/// <summary>
/// Fights from the map to the rewards. Whatever happens to the game or its server, nothing is lost, and nothing is paid
/// twice.
/// </summary>
public sealed class FightJourneyTests : JourneyTest
{
    private const int Coins = 500, Ruby = 100, Weakening = 100, Reward = 50;

    /// <summary>A negative weakening makes the opponent too strong to be beaten.</summary>
    [Theory]
    [InlineData("interactive", 95, "WIN")]
    [InlineData("interactive", -2000, "LOSE")]
    [InlineData("normal", 95, "WIN")]
    [InlineData("normal", -2000, "LOSE")]
    public void A_fight_gives_its_reward_once(string mode, int weakening, string end)
    {
        // Without the guide, which would insist on its own steps.
        StartAsNewPlayer(("introdata_base.json", "items", "[]"),
            ("global.json", "battle_modes", $$"""{ "campaign": "{{mode}}" }"""),
            ("global.json", "batt_weaking_opp_base_prcnt", $"{weakening}"));
        Tap("ButtonSelectM/Image");
        GoToFight("ButtonWeaking");
        if (end == "WIN")
        {
            Await(PopupType.WIN);
            Tap("ButtonNext");
            Await(PopupType.ITEM_SCREEN);
        }
        else
        {
            TapUntil(PopupType.LOSE, "ButtonGiveUp");
            TapUntil(PopupType.CAMPAING, "ButtonNext");
        }
        Assert.Equal(Coins - Weakening + (end == "WIN" ? Reward : 0), SavedPlayer.Wallet.coins);
    }

    /// <summary>The result screen of a defeat leads to where they can be spent, without the profile being loaded.</summary>
    [Theory]
    [InlineData("interactive")]
    [InlineData("normal")]
    public void The_rewards_of_a_new_level_can_be_spent_right_after_a_defeat(string mode)
    {
        StartWithPlayer(
            static player =>
            {
                SetLevelAndGear(player, 2);
                player.Experience = Misc.expaFormulaRow(player.Level)!.nextlev - 1;
                player.Wallet.coins = Weakening;
            },
            ("global.json", "battle_modes", $$"""{ "campaign": "{{mode}}" }"""),
            ("global.json", "batt_weaking_opp_base_prcnt", "-50000"));
        GoToFight("ButtonWeaking");
        TapUntil("advice to learn a talent", static () => Lost() is { talentsAdvice.IsShown: true }, "ButtonGiveUp");
        Assert.Equal(3, AppData.profileData.profile.level);
        AssertBalances();
        TapUntil(PopupType.NEW_LEVEL, "ButtonNext");
        AssertBalances();

        static BattleFinalPopup? Lost() => PopupManager.Instance.GetPopup<BattleFinalPopup>();

        void AssertBalances()
        {
            var saved = SavedPlayer;
            Assert.Equal((saved.Wallet.coins, saved.Wallet.tal_pts), (AppData.coins, AppData.tal_pts));
            Await("right energy", () => (int)Misc.getEnergyFromTopBar().currentCount == (int)saved.Energy.Count);
        }
    }

    [Fact]
    public void A_win_without_a_server_is_rewarded_once_at_the_next_start()
    {
        StartWithPlayer(Prepare, ("global.json", "batt_weaking_opp_base_prcnt", "95"));
        GoToFight("ButtonWeaking");
        Wire.Cut();
        // The result is still on its way until the game notices that the server is gone.
        Await("victory without a server", () => ShownScreens.Contains("WIN") && !NetworkController.IsConnected);
        Start();
        Wire.Mend();
        Await(PopupType.WIN);
        TapUntil(PopupType.ITEM_SCREEN, "ButtonNext");
        TapUntil(PopupType.MAIN, "ButtonNext", "Room");
        Start();
        Await(PopupType.MAIN);
        Assert.Equal(Coins - Weakening + Reward, SavedPlayer.Wallet.coins);
        Assert.DoesNotContain("WIN", ShownScreens);
        // The chest was already opened.
        Assert.DoesNotContain("ITEM_SCREEN", ShownScreens);
    }

    /// <summary>The configured chance is 0, so the player never guesses the right capsule.</summary>
    [Fact]
    public void After_a_crash_the_fight_starts_again_with_everything_that_was_paid_for()
    {
        StartWithPlayer(
            Prepare,
            ("global.json", "batt_weaking_opp_base_prcnt", "-2000"),
            ("battle.json", "batt_resurrect_guess_chance", """["1:0"]"""));
        GoToFight("ButtonWeaking");
        Start();
        GoToFight();
        TapAndAwaitAnswer("onResurrectGuess", "Capsule2");
        Wire.LosesAnswers = true;
        TapAndAwaitAnswer("onResurrectBuy", "ButtonBuy");
        Wire.LosesAnswers = false;
        TapAndAwaitAnswer("onResurrectBuy", "ButtonBuy");
        Start();
        GoToFight();
        Await(PopupType.LOSE);
        Assert.Equal(
            (Coins - Weakening, Ruby - 10, 145),
            (SavedPlayer.Wallet.coins, SavedPlayer.Wallet.ruby, (int)SavedPlayer.Energy.Count));
    }

    /// <summary>The server has decided it, and taken its price.</summary>
    [Fact]
    public void A_fight_whose_answer_was_lost_is_shown_at_the_next_tap()
    {
        StartWithPlayer(Prepare, SureDefeats);
        Tap("ButtonCampaign", "C1");
        Await(PopupType.DUEL);
        Wire.LosesAnswers = true;
        TapAndAwaitAnswer("battleData", "ButtonPlay");
        Wire.LosesAnswers = false;
        TapUntil(PopupType.BATTLE_INTERACTIVE, "C1", "ButtonPlay");
        Assert.Equal(145, (int)SavedPlayer.Energy.Count);
    }

    /// <summary>
    /// Strong bombs and potions, so that the player can't lose, and chests with better items than the worn ones. New levels
    /// and golden rabbits, which would interrupt the guide, are far off, and no bonuses fly past.
    /// </summary>
    [Fact]
    public void The_guide_leads_a_new_player_to_the_first_boss()
    {
        StartAsNewPlayer(
            ("battle.json", "batt_player_actions_values", """{ "healing": [100, 100, 100], "lightning": [6, 12, 20], "bomb": [100, 100, 100] }"""),
            ("battle.json", "batt_interractive_bonus_start_delay", "100"),
            ("chests.json", "items", """[{ "skin": "campaign_common", "count": 3, "rarity_chances": { "epic": 100 } }]"""),
            ("expa.json", "mod_campaign_common", "[0, 0, 0]"),
            ("global.json", "energy_spending", """{ "campaign_common": [1, 1], "campaign_boss": [1, 1] }"""),
            ("camp_cfg.json", "bonus_prc", "300"));
        Tap("ButtonSelectM/Image", "ButtonSkip");
        Follow(PopupType.CAMPAING);
        Win("C1");
        // The player opens the chest, and puts on what is in it.
        TapUntil(
            "new clothes",
            () => LogValues("Received:").Any(static answer => answer.StartsWith("wearCharacterItem")),
            "GuideButton", "Room", "ButtonWear");
        Follow(PopupType.CAMPAING);
        Win("C2");
        Follow(PopupType.CAMPAING);
        // On the main screen the guide shows the bag, and the way back.
        Tap("Back");
        TapUntil("hero", () => HeroStats.Attack > 0, "GuideButton");
        var before = HeroStats;
        TapUntil("better hero", () => HeroStats != before, "GuideButton", "PageInventory/Cell", "ButtonWear");
        Tap("Back");
        Follow(PopupType.CAMPAING);
        Win("C3");
        Follow(PopupType.CAMPAING);
        // From the map, the guide leads to the free chest in the shop.
        Await(PopupType.GUIDE_DIALOG);
        Tap("Back");
        TapUntil(PopupType.ITEM_SCREEN, "GuideButton", "ButtonFree");
        TapUntil(PopupType.CAMPAING, "Room", "ButtonNext", "Back", "ButtonCampaign");
        Win("C4");
        Follow(PopupType.CAMPAING);
        // The guide warns of the boss.
        Await(PopupType.GUIDE_DIALOG);
        TapUntil(PopupType.BATTLE_INTERACTIVE, "C5", "ButtonPlay");
        TapUntil(PopupType.WIN, "ButtonHealing", "ButtonBomb");
    }

    /// <summary>
    /// The player may want to fight there again, for more stars. After a new level he is on the main screen, whose button names
    /// the next level.
    /// </summary>
    [Theory]
    [InlineData(false, "C5")]
    [InlineData(true, "C31")]
    public void The_map_stays_at_an_old_level_after_a_fight_there(bool gainsLevel, string shown)
    {
        StartWithPlayer(player =>
        {
            SetLevelAndGear(player, 20, "alien");
            for (var level = 1; level <= 30; level++)
                player.Campaign.Stars[$"C{level}"] = 3;
            if (gainsLevel)
                player.Experience = Misc.expaFormulaRow(player.Level)!.nextlev - 1;
        });
        Tap("ButtonCampaign");
        Await(PopupType.CAMPAING);
        Map().ShowDuelPopup("C5");
        TapUntil(PopupType.BATTLE_INTERACTIVE, "ButtonPlay");
        TapUntil(PopupType.WIN, "ButtonHealing", "ButtonBomb");
        if (gainsLevel)
            TapUntil(PopupType.NEW_LEVEL, "ButtonNext", "Room");
        TapUntil(PopupType.CAMPAING, "ButtonNext", "Room", "NewLevelPopup/Close", "ButtonCampaign");
        // Looking at the opponent doesn't change that.
        Tap(shown);
        Await(PopupType.DUEL);
        Tap("ButtonBack", shown);

        static CampaignController Map() => PopupManager.Instance.GetPopup<CampaignController>()!;
    }

    private static void Prepare(Player player) => (player.Wallet.ruby, player.Wallet.coins) = (Ruby, Coins);

    private void Follow(PopupType screen) => TapUntil(screen, "GuideButton", "ButtonNext", "Room");

    /// <summary>Plays a level, from the map to its rewards.</summary>
    private void Win(string level)
    {
        TapUntil(PopupType.BATTLE_INTERACTIVE, "GuideButton", level, "ButtonPlay");
        TapUntil(PopupType.WIN, "ButtonHealing", "ButtonBomb");
        TapUntil(PopupType.ITEM_SCREEN, "ButtonNext");
    }

    private void GoToFight(params string[] before)
    {
        Tap(["ButtonCampaign", "C1", .. before, "ButtonPlay"]);
        Await(PopupType.BATTLE_INTERACTIVE);
    }
}
