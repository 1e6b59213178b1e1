using LocalServer;

namespace Desktop.Tests;

/// <summary>A player among his things: what he wins, puts on and breaks up, with the mouse alone.</summary>
[Collection("server")]
public sealed class HeroTests : IDisposable
{
    private readonly KnownPlayer player = new(static player =>
    {
        // All he wears but a jacket, and his bag is full until he puts it on.
        player.Items.Clear();
        foreach (var slot in Wardrobe.Slots.Where(static slot => slot != "chest")) player.Give(Loot.Make(slot, "common", 1, new Random(1)));
        var jacket = Loot.Make("chest", "epic", 1, new Random(1));
        jacket.itemkey = "chest_dragon";
        player.Give(jacket).is_wearing = false;
        while (player.CellsUsed < player.Room) player.Give(Loot.Make("boots", "common", 1, new Random(1)));
    });

    [Fact]
    public void What_a_player_puts_on_wins_and_breaks_up_stays_so()
    {
        (int Attack, int Health) hero;
        using (var game = player.Start())
        {
            game.WaitFor("MAIN");
            Assert.False(IsGreen);
            game.ClickTo("CHARACTER", Hero);
            var before = game.Hero;
            game.ClickUntilAnswer("wearCharacterItem", (76, 262), (920, 374));
            game.Until("better health", () => game.Hero != before);
            hero = game.Hero;
            Assert.Equal(before.Attack, hero.Attack);
            Assert.Equal(player.Kept.Contender(0).Figures.base_vars.health, hero.Health);
            game.Leave();
            game.Until("green jacket", () => IsGreen);

            OpenChest(game, "ITEM_SCREEN");
            game.ClickTo("MAIN", Floor);
            OpenChest(game, "INVENTORY_FULL");
            game.ClickTo("CHARACTER", (640, 540));
            game.ClickUntilAnswer("breakItemToParts", (690, 340), (424, 540));
            game.Leave();
            OpenChest(game, "ITEM_SCREEN");
            Assert.Equal(0, game.Close());
        }
        using (var game = player.Start())
        {
            game.WaitFor("MAIN");
            game.Until("green jacket", () => IsGreen);
            game.ClickTo("CHARACTER", Hero);
            Assert.Equal(hero, game.Hero);
        }
    }

    public void Dispose() => player.Dispose();

    /// <summary>Where nothing is to be clicked on the main screen, and everything on the reveal screen.</summary>
    private static (int X, int Y) Floor => (640, 705);

    private static (int X, int Y) Hero => (597, 430);

    /// <summary>On the main screen, where his chest is. Only the dragon's scales are green.</summary>
    private bool IsGreen => player.Screen.Look(570, 380, 140, 130).Count(static color => (color >> 8 & 0xFF) > Math.Max(color >> 16, color & 0xFF) + 30) > 1000;

    /// <summary>One of those that only developers have.</summary>
    private static void OpenChest(RunningGame game, string then)
    {
        game.ClickTo("SETTINGS", (1228, 48));
        game.ClickTo(then, (733, 618), (369, 165));
    }
}
