namespace Balance;

/// <summary>Creates a data folder with the saved game of a usual player who has played every day until today.</summary>
internal static class SavedGame
{
    /// <summary>Luck with items makes heroes differ. Of so many players, the one of medium strength is saved.</summary>
    private const int Candidates = 7;

    /// <param name="path">A folder that doesn't exist or is empty.</param>
    public static void Write(int day, string path)
    {
        if (Directory.Exists(path) && Directory.EnumerateFileSystemEntries(path).Any())
            throw new IOException($"{path} isn't empty.");
        var seed = FindUsualPlayer(day);
        var device = Guid.NewGuid().ToString("N");
        var data = new DataFolder(path);
        data.Write("device_id", device);
        var settings = new SettingsStore(data);
        settings.Set("PrivacyPolicyState", 1);
        settings.Flush();
        var player = Play(seed, day, Path.Combine(path, "server"), device);
        Console.WriteLine($"./play --data {path} begins on day {day}, at level {player.Level} and after {player.Campaign} levels won.");
    }

    /// <returns>The seed of a player who wins as many of his next fights by watching as most others.</returns>
    private static int FindUsualPlayer(int day)
    {
        var folder = Directory.CreateTempSubdirectory("candidates");
        var seeds = Enumerable.Range(1, Candidates).AsParallel().OrderBy(Wins).ToList();
        folder.Delete(recursive: true);
        return seeds[Candidates / 2];

        int Wins(int seed)
        {
            var player = Play(seed, day, Path.Combine(folder.FullName, $"{seed}"), "candidate");
            return player.TryNextLevels(Tactics.Watch).Count(static health => health > 0);
        }
    }

    private static SimulatedPlayer Play(int seed, int day, string path, string device)
    {
        using var store = new Store(new DataFolder(path));
        var today = (int)DateTimeOffset.UtcNow.ToUnixTimeSeconds() / Days.Seconds;
        var player = new SimulatedPlayer(new Random(seed), begin: (today - day) * Days.Seconds);
        player.JoinTournament(store, fights: 3, device);
        while (player.Day < day - 1)
        {
            player.PlayDay();
            player.RunServerDay();
        }
        store.Commit();
        return player;
    }
}
