using Game;

namespace Desktop.Tests;

/// <summary>Fights from the map to the pay, by mouse.</summary>
[Collection("server")]
public sealed class FightTests : IDisposable
{
    private const int Coins = 500, Weakening = 100, Reward = 50;

    private static readonly (int X, int Y) campaign = (1144, 640), level = (150, 510), weaken = (1135, 655), fight = (640, 650), giveUp = (640, 649), next = (945, 653), heal = (82, 640), bomb = (1198, 640), floor = (640, 705), back = (50, 45);

    private readonly VirtualScreen screen = new();
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("gorvins-");
    private PlayServer? server;

    /// <summary>Whoever is "weakened" by less than nothing is stronger than anybody.</summary>
    [Theory]
    [InlineData("interactive", 95, "WIN")]
    [InlineData("interactive", -2000, "LOSE")]
    [InlineData("normal", 95, "WIN")]
    [InlineData("normal", -2000, "LOSE")]
    public void A_fight_is_played_to_its_end_and_paid_for_once(string mode, int weakening, string end)
    {
        server = Serve(mode, weakening);
        using var game = Start();
        GoToFight(game);
        if (end == "WIN") game.ClickUntil("ITEM_SCREEN", next);
        else game.Until("way back", () =>
        {
            screen.Click(giveUp.X, giveUp.Y);
            return game.Screens.Contains("LOSE") && game.Screens.Last() != "LOSE";
        });
        Assert.Equal(Coins - Weakening + (end == "WIN" ? Reward : 0), server.Find(game.Player).Wallet.coins);
        Assert.Equal(0, game.Close());
    }

    [Fact]
    public void What_was_won_while_the_server_was_gone_is_paid_once_at_the_next_start()
    {
        server = Serve("interactive", 95);
        using (var game = Start())
        {
            GoToFight(game);
            server.Wire.Cut();
            game.WaitFor("WIN");
        }
        server.Wire.Mend();
        using (var game = Start())
        {
            game.WaitFor("WIN");
            game.WaitForAnswer("onBattleFin");
            game.ClickUntil("MAIN", next);
        }
        using var last = Start();
        last.WaitFor("MAIN");
        Assert.Equal(Coins - Weakening + Reward, server.Find(last.Player).Wallet.coins);
        Assert.DoesNotContain("WIN", last.Screens);
        // He has opened his chest.
        Assert.DoesNotContain("ITEM_SCREEN", last.Screens);
    }

    /// <summary>
    /// His bombs are strong, so that he can't lose, and his chests are full of better things than he wears. New levels and
    /// golden rabbits, which would call him away, are far off, and nothing flies past that he would have to catch.
    /// </summary>
    [Fact]
    public void The_professor_leads_a_new_player_to_his_first_boss()
    {
        server = new(
            ("battle.json", "batt_player_actions_values", """{ "healing": [8, 16, 25], "lightning": [6, 12, 20], "bomb": [100, 100, 100] }"""),
            ("battle.json", "batt_interractive_bonus_start_delay", "100"),
            ("chests.json", "items", """[{ "skin": "campaign_common", "count": 3, "rarity_chances": { "epic": 100 } }]"""),
            ("expa.json", "mod_campaign_common", "[0, 0, 0]"),
            ("global.json", "energy_spending", """{ "campaign_common": [1, 1], "campaign_boss": [1, 1] }"""),
            ("camp_cfg.json", "bonus_prc", "300"));
        using var game = Start();
        game.WaitFor("PRIVACY_POLICY");
        game.ClickUntil("CHARACTER_CHOOSE", (480, 558), (640, 640));
        game.ClickUntil("INTRO", (370, 665));
        game.ClickUntil("GUIDE_DIALOG", (1180, 668));
        game.ClickUntil("CAMPAING", (320, 300), campaign);
        Win(game, level);
        // He opens the chest, and puts on what is in it.
        game.ClickUntilAnswer("wearCharacterItem", floor, (870, 660));
        game.ClickTo("CAMPAING", floor);
        Win(game, (320, 404));
        game.ClickTo("CAMPAING", floor);
        // At home he is shown his bag, and the way back.
        game.ClickTo("GUIDE_DIALOG", back);
        game.ClickTo("GUIDE_ARROW", floor);
        game.ClickUntil("CHARACTER", (88, 155));
        game.ClickUntil("ITEM_INFO", [.. from y in new[] { 245, 365, 485 } from x in new[] { 695, 816, 937, 1058, 1179 } select (x, y)]);
        var before = game.Hero;
        game.Until("better hero", () =>
        {
            screen.Click(883, 540);
            return game.Hero != before;
        });
        game.ClickTo("GUIDE_ARROW", back);
        game.ClickTo("CAMPAING", campaign);
        foreach (var next in new[] { (475, 375), (637, 510) })
        {
            Win(game, next);
            game.ClickTo("CAMPAING", floor);
        }
        // He is warned of the boss.
        game.ClickTo("GUIDE_DIALOG", floor);
        game.ClickTo("BATTLE_INTERACTIVE", floor, (647, 400), fight);
        game.ClickTo("WIN", heal, bomb);
        Assert.Equal(0, game.Close());
    }

    public void Dispose()
    {
        server?.Dispose();
        screen.Dispose();
        data.Delete(recursive: true);
    }

    /// <summary>Without the professor, who would insist on his own way.</summary>
    private static PlayServer Serve(string mode, int weakening) => new(
        ("introdata_base.json", "items", "[]"),
        ("global.json", "battle_modes", $$"""{ "campaign": "{{mode}}" }"""),
        ("global.json", "batt_weaking_opp_base_prcnt", $"{weakening}"));

    /// <summary>From the map to what the fight has brought.</summary>
    private static void Win(RunningGame game, (int X, int Y) level)
    {
        game.ClickTo("BATTLE_INTERACTIVE", level, fight);
        game.ClickTo("ITEM_SCREEN", heal, bomb, next);
    }

    private static void GoToFight(RunningGame game)
    {
        game.WaitFor("PRIVACY_POLICY");
        game.ClickUntil("CHARACTER_CHOOSE", (480, 558), (640, 640));
        // Where this button was nothing is on the main screen.
        game.ClickUntil("MAIN", (370, 665));
        game.ClickUntil("CAMPAING", campaign);
        game.ClickUntil("DUEL", level);
        game.ClickUntil("BATTLE_INTERACTIVE", weaken, fight);
    }

    private RunningGame Start()
    {
        File.WriteAllText(Path.Combine(data.FullName, "installation.json"), $$"""{ "EC_HASH": "{{PlayServer.Key}}" }""");
        return new(screen, data.FullName, "--server", server!.Wire.Address);
    }
}
