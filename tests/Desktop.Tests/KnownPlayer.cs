using LocalServer;

namespace Desktop.Tests;

/// <summary>A player who has come some way already, with the screen he sits at and the server he plays on.</summary>
internal sealed class KnownPlayer : IDisposable
{
    private const string Device = "0123456789abcdef0123456789abcdef";

    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("gorvins-");

    /// <param name="prepare">Gives him what he has. The professor has nothing left to teach him, unless it is taken from his Guide.</param>
    /// <param name="changes">See <see cref="PlayServer"/>.</param>
    public KnownPlayer(Action<Player> prepare, params (string File, string Key, string Value)[] changes)
    {
        Server = new PlayServer(store =>
        {
            var player = store.PlayerOf(Device, new Random(1), 0);
            (player.Skin, player.Guide) = ("gorvin", string.Join(',', AppSettings.introdata.items.Select(static step => step.id).Distinct()));
            prepare(player);
        }, changes);
        var folder = new DataFolder(data.FullName);
        folder.Write("installation.json", $$"""{ "is_dev": "true", "EC_HASH": "{{PlayServer.Key}}" }""");
        folder.Write("device_id", Device);
        var settings = new SettingsStore(folder);
        settings.Set("PrivacyPolicyState", 1);
        settings.Flush();
    }

    public VirtualScreen Screen { get => field ??= new(); init; }

    public PlayServer Server { get; }

    /// <summary>Whether the game has written this file; looks again whenever something happens in its folder.</summary>
    public bool Keeps(string file)
    {
        using var folder = new FileSystemWatcher(data.FullName);
        return File.Exists(Path.Combine(data.FullName, file)) || !folder.WaitForChanged(WatcherChangeTypes.All, 500).TimedOut && Keeps(file);
    }

    /// <summary>As the server has kept him.</summary>
    public Player Kept => Server.Read(static store => store.PlayerOf(Device, new Random(1), 0));

    /// <summary>For whoever prepares him: clothes that fit his level, and nothing new for today.</summary>
    public static void Dress(Player player, int level, string rarity = "common")
    {
        player.Level = level;
        player.Items.Clear();
        foreach (var slot in Wardrobe.Slots) player.Give(Loot.Make(slot, rarity, level, new Random(1)));
        player.Bonus.Take((int)DateTimeOffset.UtcNow.ToUnixTimeSeconds());
    }

    /// <summary>He has what all this costs, and not a coin more: paying twice would stop him.</summary>
    public static void Afford(Player player, params IEnumerable<(string Name, int Amount)> prices)
    {
        player.Wallet = new();
        foreach (var (name, amount) in prices) player.Wallet[name] += amount;
    }

    /// <summary>A lesson of the professor's is still before him.</summary>
    public static void Forget(Player player, int lesson) =>
        player.Guide = string.Join(',', player.Guide.Split(',').Where(id => id != $"{lesson}"));

    public RunningGame Start() => new(Screen, data.FullName, "--server", Server.Wire.Address);

    /// <summary>What the hero screen shows of him, which has to be what the server knows.</summary>
    public (int Attack, int Health) LookAtHero(RunningGame game)
    {
        game.ClickTo("CHARACTER", (597, 430));
        var figures = Kept.Contender(0).Figures.base_vars;
        Assert.Equal((figures.attack, figures.health), game.Hero);
        game.Leave();
        return game.Hero;
    }

    public void Dispose()
    {
        Server.Dispose();
        Screen.Dispose();
        data.Delete(recursive: true);
    }
}
