using System.Diagnostics;
using Engine;
using LocalServer;

namespace Bench;

/// <summary>
/// Time from the program's start to the main screen, and memory there, for a returning player. Needs a display.
/// </summary>
internal static class Start
{
    private const int Runs = 7;

    /// <summary>Built by "./play", as players have it.</summary>
    private static readonly string Program = Path.GetFullPath("src/Desktop/bin/play/Gorvins.dll");

    public static async Task Measure()
    {
        if (Environment.GetEnvironmentVariable("DISPLAY") is null or "" && OperatingSystem.IsLinux())
        {
            Console.WriteLine("start to main screen: needs a display");
            return;
        }
        using (var build = Process.Start("./play", "--help"))
            build.WaitForExit();
        var folder = Directory.CreateTempSubdirectory("bench-start-");
        await CreatePlayer(folder.FullName);
        // The first start downloads the configuration and isn't measured.
        Run(folder.FullName);
        var runs = Enumerable.Range(0, Runs).Select(_ => Run(folder.FullName)).ToList();
        Canvas.Report("start to main screen", Canvas.Median([.. runs.Select(run => run.Milliseconds)]), "ms");
        Canvas.Report("memory on the main screen", Canvas.Median([.. runs.Select(run => run.Megabytes)]), "MB");
        folder.Delete(recursive: true);
    }

    /// <summary>Creates a player who has accepted the terms and chosen a hero.</summary>
    private static async Task CreatePlayer(string path)
    {
        var data = new DataFolder(path);
        data.Write("device_id", "bench");
        var settings = new SettingsStore(data);
        settings.Set("PrivacyPolicyState", 1);
        settings.Flush();

        var server = LocalGame.Start(new DataFolder(Path.Combine(path, "server")), Content.Folder);
        using var client = new HttpClient();
        var session = Json.Read<AuthData>(await Post("//auth/android", "auth_id", "bench"))!.sid;
        await Post($"/{session}/main/select_skin", "skin", "gorvin");
        server.Stop();

        async Task<string> Post(string address, string name, string value)
        {
            using var answer = await client.PostAsync(server.Address + address, new FormUrlEncodedContent([new(name, value)]));
            return await answer.Content.ReadAsStringAsync();
        }
    }

    private static (double Milliseconds, double Megabytes) Run(string data)
    {
        var log = Path.Combine(data, "game.log");
        File.Delete(log);
        var start = Stopwatch.GetTimestamp();
        using var game = Process.Start("dotnet", [Program, "--data", data]);
        while (!File.Exists(log) || !File.ReadAllText(log).Contains("screen MAIN"))
        {
            if (game.HasExited)
                throw new InvalidOperationException("The game ended before it showed the main screen.");
            Thread.Sleep(1);
        }
        var milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        // Memory that was only needed for the start is free again after some seconds.
        game.WaitForExit(TimeSpan.FromSeconds(3));
        game.Refresh();
        var megabytes = game.WorkingSet64 / 1e6;
        game.Kill();
        game.WaitForExit();
        return (milliseconds, megabytes);
    }
}
