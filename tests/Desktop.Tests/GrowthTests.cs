using LocalServer;

namespace Desktop.Tests;

/// <summary>What makes a hero stronger beside his items, by mouse. Screens, fights and the server's books agree on it.</summary>
[Collection("server")]
public sealed class GrowthTests
{
    /// <summary>What all his weapons together have, and all his armour.</summary>
    private const int Plain = 500;

    private static readonly (int X, int Y) hero = (597, 430), put = (1078, 375), talents = (1013, 112), heavyHand = (676, 308), learn = (1140, 645), powers = (1176, 112);

    [Fact]
    public void Everything_that_makes_him_stronger_counts_at_once_in_fights_and_after_a_restart()
    {
        using var player = new KnownPlayer(Prepare);
        var (gem, talent, power) = (AppSettings.gems.gems_vars_alien[3], Misc.getTalentData(1)!.values_arr[0], Misc.getAmpData(1)!.values);
        using (var game = player.Start())
        {
            game.WaitFor("MAIN");
            game.ClickTo("CHARACTER", hero);
            Shows(game, gem, Misc.getTalentData(2)!.values_arr[0]);
            var (dodge, block) = (game.Stat("dodge"), game.Stat("block"));
            Choose(game, "wearRune", (494, 559));
            game.Until("better dodge", () => game.Stat("dodge") == dodge + Rune("rune_spring", 0));
            Choose(game, "unwearRune", (32, 559));
            game.Until("worse block", () => game.Stat("block") == block - Rune("rune_wall", 2));
            Choose(game, "hirePet", (76, 644));
            game.ClickTo("SKINS", (537, 644));
            Choose(game, "wearSkin", (1167, 528));
            game.Leave();

            game.ClickTo("CHARACTER", hero);
            game.ClickUntil("CONFIRM", talents, (1136, 180));
            game.ClickUntilAnswer("talentsReset", (766, 455));
            Shows(game, gem, 0);
            game.ClickUntilAnswer("talentUpgrade", heavyHand, learn);
            Shows(game, gem + talent, 0);
            game.ClickUntil("POWER_CHOICE", powers, (930, 614));
            game.ClickUntilAnswer("ampUpgrade", (376, 464));
            Shows(game, gem + talent + power[0], 0);
            game.WaitFor("ITEM_SCREEN");
            game.Leave();
            game.ClickTo("CHARACTER", hero);
            game.ClickUntilAnswer("ampUpgradeButton", powers, (668, 232), (1140, 640));
            Shows(game, gem + talent + power[1], 0);
            Assert.Equal(0, game.Close());
        }

        var kept = player.Kept;
        Assert.Equal((0, 0, 0), (kept.Wallet.ruby, kept.Wallet.tal_pts, kept.Wallet.crystals));
        Assert.Equal(("1:1", "1:1"), (kept.Talents, kept.Amplifications));
        Assert.Equal((true, true, true, false), (kept.Pets[0].is_wearing, kept.Skins[0].is_wearing, kept.Runes[0].is_wearing, kept.Runes[1].is_wearing));

        using var next = player.Start();
        next.WaitFor("MAIN");
        next.ClickTo("CHARACTER", hero);
        Shows(next, gem + talent + power[1], 0);
        var figures = kept.Contender(0).Figures;
        Assert.Equal(next.Hero, ((int)figures.base_vars.attack, (int)figures.base_vars.health));
        foreach (var stat in Fields.Of<CharacterExtVars>().Where(static stat => stat.Name is not ("attack" or "health")))
            Assert.Equal((stat.Name, (float)stat.Get(figures.ext_vars)!), (stat.Name, next.Stat(stat.Name)));
        next.Leave();
        next.ClickUntil("CAMPAING", (1144, 640));
        next.ClickUntil("DUEL", (150, 510));
        Assert.Equal(next.Hero, next.Opening("duel"));
        next.ClickUntil("BATTLE_INTERACTIVE", (640, 650));
        Assert.Equal(next.Hero, next.Opening("fight"));
    }

    [Fact]
    public void The_professor_shows_how_to_learn_a_talent()
    {
        using var player = new KnownPlayer(static player =>
        {
            KnownPlayer.Dress(player, 3);
            KnownPlayer.Forget(player, 140);
            player.Wallet.tal_pts = 1;
        });
        using (var game = player.Start())
        {
            game.WaitFor("GUIDE_DIALOG");
            game.ClickUntil("CHARACTER", (320, 620), (88, 160));
            var before = game.Hero;
            game.ClickUntilAnswer("talentUpgrade", talents, heavyHand, learn);
            game.Until("better attack", () => game.Hero.Attack > before.Attack);
            Assert.Equal(0, game.Close());
        }
        Assert.Equal(("1:1", 0), (player.Kept.Talents, player.Kept.Wallet.tal_pts));
        // The server hears of lessons when the game is left or begins.
        using var next = player.Start();
        next.WaitForAnswer("setGuide");
        Assert.Contains("140", player.Kept.Guide.Split(','));
    }

    /// <summary>Of all that costs something he has enough for once.</summary>
    private static void Prepare(Player player)
    {
        player.Items.Clear();
        foreach (var slot in Wardrobe.Slots)
        {
            var item = Loot.Make(slot, "common", 1, new Random(1));
            item.value = Plain / 4;
            player.Give(item);
        }
        player.Gems = [new() { id = 100, keyword = "attack", rarity = "alien", level = 3, is_binded = true }];
        player.Items[0].gems = new() { count = 1, vars = [new() { name = "attack", id = 100 }] };
        player.Runes = [new() { key = "rune_spring", slottype = "boots", rarity = "epic" }, new() { key = "rune_wall", slottype = "shield", rarity = "epic", level = 2, is_wearing = true }];
        player.Pets = [new() { key = "pet_wolf", rarity = "epic" }];
        player.Skins = [new() { id = 101, keyword = "disco", slottype = "armor", rarity = "epic" }];
        player.Talents = "2:1";
        player.Wallet.ruby = int.Parse(AppSettings.global.talents_reset_price_v213[1]);
        player.Wallet.crystals = Misc.getAmpData(1)!.price[..2].Sum();
        (player.OfferedPowers, player.PowersEnd) = ([1, 5, 6], int.MaxValue);
    }

    private static float Rune(string key, int level) => float.Parse(AppSettings.runeData(key)!.upgrades[level]);

    private static void Choose(RunningGame game, string answer, (int X, int Y) place)
    {
        game.ClickToNew("SLOT_SELECT", place);
        game.ClickUntilAnswer(answer, put);
    }

    /// <summary>Waits until the hero screen shows his items' figures, raised by so many percent.</summary>
    private static void Shows(RunningGame game, float attack, float health)
    {
        var wanted = ((int)MathF.Round(Plain * (1 + attack / 100)), (int)MathF.Round(Plain * (1 + health / 100)));
        game.Until($"hero with {wanted}", () => game.Hero == wanted);
    }
}
