using Desktop.Tests;
using Engine;
using LocalServer;

namespace Game.Tests;

/// <summary>Screens that a player has on the game's own server.</summary>
public abstract class PlayTest : ServerTest
{
    private PlayServer? server;

    /// <summary>The way to the server.</summary>
    protected Wire Wire => server!.Wire;

    /// <summary>The player as the server has kept him.</summary>
    private protected Player SavedPlayer => ReadStore(static store => store.GetOrCreatePlayer(DeviceId.Get(), new Random(1), 0));

    private protected T ReadStore<T>(Func<Store, T> read) => server!.Read(read);

    public override void Dispose()
    {
        base.Dispose();
        server?.Dispose();
    }

    /// <param name="prepare">Gives the player what he has.</param>
    /// <param name="changes">See <see cref="PlayServer"/>.</param>
    private protected void StartServer(Action<Player>? prepare = null, params (string File, string Key, string Value)[] changes) =>
        StartServer((player, _) => prepare?.Invoke(player), changes);

    /// <param name="prepare">Puts others into the player's world, too.</param>
    private protected void StartServer(Action<Player, Store> prepare, params (string File, string Key, string Value)[] changes)
    {
        Serve((player, store) =>
        {
            player.Skin = "gorvin";
            prepare(player, store);
        }, changes);
        AppData.profileData = LoadProfile();
        // Videos take time, and have tests of their own.
        AppData.profileData.forever_buffs = new() { no_ads = 1 };
        (AppData.coins, AppData.ruby, AppData.tokens) = (AppData.profileData.profile.coins, AppData.profileData.profile.ruby, AppData.profileData.current_event.tokens);
    }

    /// <summary>Starts the server alone. Without preparation it doesn't know the player.</summary>
    private protected void Serve(Action<Player, Store>? prepare, (string File, string Key, string Value)[] changes)
    {
        // Its time goes by as the game's does, however fast a test shows its frames.
        server = new PlayServer(store => prepare?.Invoke(store.GetOrCreatePlayer(DeviceId.Get(), new Random(1), 0), store), changes, new NoonClock(static () => Time.Real));
        foreach (var file in Directory.GetFiles(server.Configuration)) File.Copy(file, Path.Combine(Files.Path, Path.GetFileName(file)), overwrite: true);
        AppSettings.Open(LocalStorageController.folder);
        Const.useServer(Wire.Address);
    }

    /// <summary>As the server has it now.</summary>
    protected MainData LoadProfile() => AwaitAnswer(() => Network.doRequest("profileData", "main"), "profileData").Read<MainData>();

    /// <summary>Waits for the answer to what is asked for here.</summary>
    protected NetworkDataParam AwaitAnswer(Action ask, params string[] names)
    {
        Answers.Clear();
        ask();
        Until(() => Answers.Exists(answer => names.Contains(answer.name)), 1 / 60.0);
        return Answers.First(answer => names.Contains(answer.name));
    }
}
