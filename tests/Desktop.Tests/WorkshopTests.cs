using LocalServer;

namespace Desktop.Tests;

/// <summary>At the smith's, with the mouse alone.</summary>
[Collection("server")]
public sealed class WorkshopTests
{
    private const int Upgrade = 662, Reroll = 832, Melt = 1172;

    private static readonly (int X, int Y) workshop = (90, 290), begin = (972, 648), faster = (1160, 538), take = (900, 500), weapon = (664, 455), hit = (1060, 338);

    [Fact]
    public void What_the_smith_makes_is_paid_for_once_and_stays()
    {
        using var player = new KnownPlayer(static player =>
        {
            KnownPlayer.Dress(player, AppSettings.permits.lvl_workshop);
            KnownPlayer.Afford(player,
            [
                .. Misc.getCreatePrice("uncommon"), ("ruby", Misc.getSpeedupPrice(player.CraftHours("uncommon") * 3600)),
                .. Misc.getUpgradePrice(new CharacterItemData { rarity = "uncommon" }),
                .. Misc.getMeltPrice("common"), ("ruby", Misc.getSpeedupPrice(AppSettings.workshop.melt.common[2] * 3600)),
                ("coins", Misc.getRerollPrice("uncommon", "value")),
            ]);
        });
        (int Attack, int Health) hero;
        using (var game = player.Start())
        {
            game.WaitFor("MAIN");
            var before = player.LookAtHero(game);

            game.ClickTo("WORKSHOP", workshop);
            game.ClickUntilAnswer("createItem", begin);
            game.ClickUntilAnswer("speedupCreate", faster);
            game.ClickTo("ITEM_SCREEN", take);
            game.ClickUntilAnswer("wearCharacterItem", (862, 655));
            game.Leave();
            var armed = player.LookAtHero(game);
            Assert.True(armed.Attack > before.Attack);

            game.ClickTo("WORKSHOP", workshop);
            game.OpenTab(Upgrade);
            game.ClickUntilAnswer("upgradeItem", weapon, hit);
            game.Leave();
            Assert.True(player.LookAtHero(game).Attack > armed.Attack);

            game.ClickTo("WORKSHOP", workshop);
            game.OpenTab(Melt);
            game.ClickUntilAnswer("meltParts", begin);
            game.ClickUntilAnswer("speedupMelt", faster);
            game.ClickTo("ITEM_SCREEN", take);
            game.Leave();

            var value = player.Kept.Worn("weapon")!.value;
            game.ClickTo("WORKSHOP", workshop);
            game.OpenTab(Reroll);
            game.ClickTo("ITEM_SELECT", (914, 470));
            game.ClickUntilAnswer("rerollItem", (255, 160), (1165, 240));
            game.Leave();
            Assert.NotEqual(value, player.Kept.Worn("weapon")!.value);
            hero = player.LookAtHero(game);
            Assert.Equal(0, game.Close());
        }
        Assert.Equal([("gorvinium", AppSettings.workshop.melt.common[3])], player.Kept.Wallet.All.Where(static owned => owned.Amount != 0));
        using (var game = player.Start())
        {
            game.WaitFor("MAIN");
            Assert.Equal(hero, player.LookAtHero(game));
        }
    }

    /// <summary>The daily bonus comes first.</summary>
    [Fact]
    public void The_professor_leads_to_the_first_star()
    {
        using var player = new KnownPlayer(static player =>
        {
            KnownPlayer.Dress(player, AppSettings.permits.lvl_workshop);
            KnownPlayer.Afford(player, Misc.getUpgradePrice(new CharacterItemData { rarity = "common" }));
            KnownPlayer.Forget(player, 170);
            player.Bonus = new();
        });
        using var game = player.Start();
        game.WaitFor("DAILY_BONYS");
        game.ClickTo("GUIDE_DIALOG", (1078, 52));
        game.ClickTo("GUIDE_ARROW", (320, 300));
        game.ClickTo("GUIDE_DIALOG", workshop);
        game.ClickUntilAnswer("upgradeItem", (320, 300), weapon, hit);
        Assert.Equal(1, player.Kept.Worn("weapon")!.stars);
    }
}
