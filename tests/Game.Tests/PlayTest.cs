using Desktop.Tests;
using LocalServer;

namespace Game.Tests;

/// <summary>Screens that a player has on the game's own server.</summary>
public abstract class PlayTest : ServerTest
{
    private readonly DirectoryInfo home = Directory.CreateTempSubdirectory("server-");
    private LocalGame? server;
    private Wire? wire;

    /// <summary>The way to the server.</summary>
    protected Wire Wire => wire!;

    public override void Dispose()
    {
        base.Dispose();
        End();
        home.Delete(recursive: true);
    }

    /// <param name="prepare">Gives the player what he has.</param>
    /// <param name="changes">See <see cref="ChangedContent"/>.</param>
    private protected void Play(Action<Player>? prepare = null, params (string File, string Key, string Value)[] changes)
    {
        ChangedContent.Write(home, changes);
        foreach (var file in home.GetFiles("static/*.json")) file.CopyTo(Path.Combine(Files.Path, file.Name), overwrite: true);
        AppSettings.Open(LocalStorageController.folder);
        using (var store = new Store(new DataFolder(home.FullName)))
        {
            var player = store.PlayerOf(DeviceId.Get(), new Random(1), 0);
            player.Skin = "gorvin";
            prepare?.Invoke(player);
            store.Keep();
        }
        Begin();
        AppData.profileData = LoadProfile();
        // Videos take time, and have tests of their own.
        AppData.profileData.forever_buffs = new() { no_ads = 1 };
        (AppData.coins, AppData.ruby, AppData.tokens) = (AppData.profileData.profile.coins, AppData.profileData.profile.ruby, AppData.profileData.current_event.tokens);
    }

    /// <summary>From now on the server knows only what it has kept.</summary>
    protected void Restart()
    {
        End();
        Begin();
    }

    /// <summary>The player as the server has kept him. It has ended with that.</summary>
    private protected Player Stored()
    {
        End();
        using var store = new Store(new DataFolder(home.FullName));
        return store.PlayerOf(DeviceId.Get(), new Random(1), 0);
    }

    /// <summary>As the server has it now.</summary>
    protected MainData LoadProfile() => Ask(() => Requests.doRequest("profileData", "main"), "profileData").Read<MainData>();

    /// <summary>Waits for the answer to what is asked for here.</summary>
    protected NetworkDataParam Ask(Action ask, params string[] names)
    {
        Received.Clear();
        ask();
        Until(() => Received.Exists(answer => names.Contains(answer.name)), 1 / 60.0);
        return Received.First(answer => names.Contains(answer.name));
    }

    private void Begin()
    {
        server = LocalGame.Start(new DataFolder(home.FullName), home.FullName, random: new Random(1));
        wire = new Wire(server.Address);
        Const.useServer(wire.Address);
    }

    private void End()
    {
        wire?.Dispose();
        server?.Stop();
    }
}
