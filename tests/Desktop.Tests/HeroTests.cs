using LocalServer;

namespace Desktop.Tests;

/// <summary>A player among his things: what he wins, puts on and breaks up, with the mouse alone.</summary>
[Collection("server")]
public sealed class HeroTests : IDisposable
{
    private const string Device = "0123456789abcdef0123456789abcdef";

    private readonly VirtualScreen screen = new();
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("gorvins-");

    public HeroTests()
    {
        var folder = new DataFolder(data.FullName);
        folder.Write("installation.json", """{"is_dev":"true"}""");
        folder.Write("device_id", Device);
        var settings = new SettingsStore(folder);
        settings.Set("PrivacyPolicyState", 1);
        settings.Flush();

        AppSettings.Serve(new DataFolder(Path.Combine(AppContext.BaseDirectory, "content", "static")));
        using var store = new Store(new DataFolder(Path.Combine(data.FullName, "server")));
        var player = store.PlayerOf(Device, new Random(1), 0);
        (player.Skin, player.Guide) = ("gorvin", string.Join(',', AppSettings.introdata.items.Select(static step => step.id).Distinct()));
        // All he wears but a jacket, and of what he has two cells are left.
        player.Items.Clear();
        foreach (var slot in Wardrobe.Slots.Where(static slot => slot != "chest")) player.Give(Loot.Make(slot, "common", 1, new Random(1)));
        var jacket = Loot.Make("chest", "epic", 1, new Random(1));
        jacket.itemkey = "chest_dragon";
        player.Give(jacket).is_wearing = false;
        while (player.CellsUsed < player.Room - 1) player.Give(Loot.Make("boots", "common", 1, new Random(1)));
        store.Keep();
    }

    [Fact]
    public void What_a_player_puts_on_wins_and_breaks_up_stays_so()
    {
        string health;
        using (var game = Start())
        {
            game.WaitFor("MAIN");
            Assert.False(IsGreen);
            health = HealthOf(game);
            game.ClickUntilAnswer("wearCharacterItem", (76, 262), (920, 374));
            Leave(game);
            game.Until("green jacket", () => IsGreen);
            (var before, health) = (health, HealthOf(game));
            Assert.NotEqual(before, health);

            Leave(game);
            OpenChest(game, "ITEM_SCREEN");
            game.ClickTo("MAIN", Floor);
            OpenChest(game, "INVENTORY_FULL");
            game.ClickTo("CHARACTER", (640, 540));
            game.ClickUntilAnswer("breakItemToParts", (690, 340), (424, 540));
            Leave(game);
            OpenChest(game, "ITEM_SCREEN");
            Assert.Equal(0, game.Close());
        }
        using (var game = Start())
        {
            game.WaitFor("MAIN");
            game.Until("green jacket", () => IsGreen);
            Assert.Equal(health, HealthOf(game));
        }
    }

    public void Dispose()
    {
        screen.Dispose();
        data.Delete(recursive: true);
    }

    /// <summary>Where nothing is to be clicked on the main screen, and everything on the reveal screen.</summary>
    private static (int X, int Y) Floor => (640, 705);

    /// <summary>On the main screen, where his chest is. Only the dragon's scales are green.</summary>
    private bool IsGreen => screen.Look(570, 380, 140, 130).Count(static color => (color >> 8 & 0xFF) > Math.Max(color >> 16, color & 0xFF) + 30) > 1000;

    /// <summary>The heart beside the figure is.</summary>
    private static bool IsRed(int color) => color >> 16 > 200 && (color >> 8 & 0xFF) < 120;

    private RunningGame Start() => new(screen, data.FullName);

    private void Leave(RunningGame game) => game.Until("way back", () =>
    {
        screen.Press("Escape");
        return game.Screens[^1] == "MAIN";
    });

    /// <summary>One of those that only developers have.</summary>
    private static void OpenChest(RunningGame game, string then)
    {
        game.ClickTo("SETTINGS", (1228, 48));
        game.ClickTo(then, (733, 618), (369, 165));
    }

    /// <summary>His figure, in white on the hero screen.</summary>
    private string HealthOf(RunningGame game)
    {
        game.ClickTo("CHARACTER", (597, 430));
        var (white, hero, frames) = ("", 0, 0);
        // The screen comes in with a movement. The hero never stands still, so he tells when there is a new picture.
        game.Until("health at rest", () =>
        {
            var now = string.Concat(screen.Look(225, 655, 100, 36).Select(static color => color == 0xFFFFFF ? '#' : ' '));
            var moved = screen.Look(200, 200, 200, 200).Aggregate(HashCode.Combine);
            if (now != white || !now.Contains('#') || !IsRed(screen.Look(198, 672, 1, 1)[0])) (white, frames) = (now, 0);
            else if (moved != hero) frames++;
            hero = moved;
            return frames > 20;
        });
        return white;
    }
}
