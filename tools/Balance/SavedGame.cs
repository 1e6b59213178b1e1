namespace Balance;

/// <summary>Creates a data folder with the saved game of a player who has played every day until today.</summary>
internal static class SavedGame
{
    /// <param name="path">A folder that doesn't exist or is empty.</param>
    public static void Write(int day, string path)
    {
        if (Directory.Exists(path) && Directory.EnumerateFileSystemEntries(path).Any())
            throw new IOException($"{path} isn't empty.");
        var device = Guid.NewGuid().ToString("N");
        var data = new DataFolder(path);
        data.Write("device_id", device);
        var settings = new SettingsStore(data);
        settings.Set("PrivacyPolicyState", 1);
        settings.Flush();
        using var store = new Store(new DataFolder(Path.Combine(path, "server")));
        var today = (int)DateTimeOffset.UtcNow.ToUnixTimeSeconds() / Days.Seconds;
        var player = new SimulatedPlayer(new Random(day), begin: (today - day) * Days.Seconds);
        player.JoinTournament(store, fights: 3, device);
        while (player.Day < day - 1)
        {
            player.PlayDay();
            player.RunServerDay();
        }
        store.Commit();
        Console.WriteLine($"./play --data {path} begins on day {day}, at level {player.Level} and after {player.Campaign} levels won.");
    }
}
