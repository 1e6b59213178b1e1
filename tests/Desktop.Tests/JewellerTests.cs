using LocalServer;

namespace Desktop.Tests;

/// <summary>At the jeweller's, with the mouse alone.</summary>
[Collection("server")]
public sealed class JewellerTests
{
    private const int Improve = 915, Merge = 1145;

    private static readonly (int X, int Y) jeweller = (90, 410), table = (320, 300), choose = (918, 516), firstGem = (425, 260), merge = (1080, 650), next = (640, 655);

    [Fact]
    public void Two_gems_become_one_in_the_heros_weapon()
    {
        using var player = new KnownPlayer(static player =>
        {
            Prepare(player, 9, 8);
            player.Worn("weapon")!.gems = new() { count = 1, vars = [new() { name = "attack" }] };
            KnownPlayer.Afford(player,
            [
                .. Misc.getGemPrice("common"), ("ruby", Misc.getGemSpeedupPrice(AppSettings.gems.gems_create_minutes * 60)),
                .. Misc.getUpgradePrice(player.Gems[1]),
                .. Misc.getGemPrice("uncommon"),
            ]);
        }, ("gems.json", "gems_merge_base_chances", """{ "common": 100 }"""));
        (int Attack, int Health) hero;
        using (var game = player.Start())
        {
            game.WaitFor("MAIN");
            var before = player.LookAtHero(game);

            game.ClickTo("GEMS", jeweller);
            game.ClickUntilAnswer("createGem", (972, 630));
            game.ClickUntilAnswer("speedupGem", (1160, 516));
            game.ClickTo("ITEM_SCREEN", (900, 560));
            game.ClickTo("GEMS", next);
            Assert.Equal(3, player.Kept.Gems.Count);

            game.OpenTab(Improve);
            game.ClickUntilAnswer("upgradeGem", (747, 432), (1100, 320));
            game.Leave();
            game.ClickTo("GEMS", jeweller);
            game.OpenTab(Merge);
            game.ClickTo("GEM_SELECT", choose);
            game.ClickUntilAnswer("mergeGem", firstGem, merge);
            game.ClickTo("ITEM_SCREEN", table);
            game.Leave();

            game.ClickTo("CHARACTER", (597, 430));
            game.ClickTo("SLOT_SELECT", (540, 140));
            game.ClickTo("SLOT_GEMS", (1193, 300));
            game.ClickUntilAnswer("bindGem", (1098, 374));
            game.Leave();
            hero = player.LookAtHero(game);
            // An uncommon one without a level adds 1.8%.
            Assert.Equal((before.Attack + (int)MathF.Round(before.Attack * 0.018f), before.Health), hero);
            Assert.Equal(0, game.Close());
        }
        Assert.DoesNotContain(player.Kept.Wallet.All, static owned => owned.Amount != 0);
        using (var game = player.Start())
        {
            game.WaitFor("MAIN");
            Assert.Equal(hero, player.LookAtHero(game));
        }
    }

    [Fact]
    public void The_professor_leads_to_the_jeweller_and_consoles_who_has_no_luck()
    {
        using var player = new KnownPlayer(static player =>
        {
            Prepare(player, 9, 9);
            KnownPlayer.Afford(player, Misc.getGemPrice("uncommon"));
            KnownPlayer.Forget(player, 190);
            KnownPlayer.Forget(player, 250);
        }, ("gems.json", "gems_merge_base_chances", """{ "common": 0 }"""));
        using (var game = player.Start())
        {
            game.WaitFor("GUIDE_DIALOG");
            game.ClickTo("GUIDE_ARROW", table);
            game.ClickTo("GUIDE_DIALOG", jeweller);
            game.ClickTo("GEM_SELECT", table, (Merge, 115), choose);
            game.ClickUntilAnswer("mergeGem", firstGem, merge);
            game.ClickTo("ITEM_SCREEN", table);
            game.ClickTo("GUIDE_DIALOG", next);
            Assert.Equal([7, 7], player.Kept.Gems.Select(static gem => gem.level));
            // He lets go of the player.
            game.ClickTo("MAIN", table, (45, 36));
            Assert.Equal(0, game.Close());
        }
        using (var game = player.Start())
        {
            game.ClickTo("GEMS", jeweller);
            Assert.DoesNotContain("GUIDE_DIALOG", game.Screens);
        }
    }

    private static void Prepare(Player player, params int[] levels)
    {
        KnownPlayer.Dress(player, AppSettings.permits.lvl_jewelry);
        player.Gems.AddRange(levels.Select((level, index) => new GemItemData { id = 9001 + index, keyword = "attack", rarity = "common", level = level }));
    }
}
