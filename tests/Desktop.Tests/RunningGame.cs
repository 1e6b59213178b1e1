using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Desktop.Tests;

/// <summary>The game as its players start it, in a process of its own. What it does is read from its log.</summary>
public sealed partial class RunningGame : IDisposable
{
    private static readonly TimeSpan Longest = TimeSpan.FromSeconds(60);

    private readonly VirtualScreen screen;
    private readonly Process process;
    private readonly Process reader;
    private readonly List<string> lines = [];

    public RunningGame(VirtualScreen screen, string data, params string[] arguments)
    {
        this.screen = screen;
        var log = new FileInfo(Path.Combine(data, "game.log"));
        reader = Read(new ProcessStartInfo("tail", ["-F", "-s", "0.02", "-c", $"+{(log.Exists ? log.Length : 0) + 1}", log.FullName]));
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Gorvins.dll"), "--data", data, .. arguments]);
        start.Environment["DISPLAY"] = screen.Display;
        start.Environment["SDL_AUDIODRIVER"] = "dummy";
        process = Read(start);
    }

    /// <summary>The screens that were shown so far.</summary>
    public List<string> Screens
    {
        get
        {
            lock (lines) return [.. lines.Where(line => line.StartsWith("screen ")).Select(line => line["screen ".Length..])];
        }
    }

    /// <summary>Who plays, as the server said it.</summary>
    public string Player => Login().Match(ToString()).Groups[1].Value;

    /// <summary>What the hero screen has shown last. Wait for the screen first.</summary>
    public (int Attack, int Health) Hero => (Figure("attack"), Figure("health"));

    /// <summary>The same of one of his stats, in percent: "dodge". 0 for one that was never shown.</summary>
    public float Stat(string name)
    {
        lock (lines) return float.Parse(lines.LastOrDefault(line => line.StartsWith(name + " ") && line.EndsWith('%'))?[(name.Length + 1)..^1] ?? "0", CultureInfo.InvariantCulture);
    }

    /// <summary>The hero's attack and health as the last "duel" or "fight" began with them.</summary>
    public (int Attack, int Health) Opening(string kind)
    {
        lock (lines) return lines.LastOrDefault(line => line.StartsWith(kind + " "))?.Split(' ') is [_, var attack, var health] ? (int.Parse(attack), int.Parse(health)) : default;
    }

    public void WaitFor(string name) => Assert.True(Comes(() => Has($"screen {name}"), Longest), $"no screen {name}:\n{this}");

    public void WaitForAnswer(string name) => Assert.True(Comes(() => Has($"Received: {name}"), Longest), $"no answer {name}:\n{this}");

    /// <summary>Waits until the player has so much of "coins" or another resource, as the game shows it.</summary>
    public void WaitForBalance(string resource, int amount) => Assert.True(Comes(() => Has($"{resource} {amount}"), Longest), $"no {amount} {resource}:\n{this}");

    /// <summary>Waits until the game has written so many lines, or stands still after a full start.</summary>
    public void WaitForLines(int count)
    {
        var clock = Stopwatch.StartNew();
        lock (lines)
        {
            while (lines.Count < count && !lines.Contains("screen MAIN") && clock.Elapsed < Longest) Monitor.Wait(lines, Longest);
        }
    }

    /// <summary>Clicks on places, one after the other, until a screen appears; a screen takes no clicks while it comes in.</summary>
    public void ClickUntil(string name, params (int X, int Y)[] places) => Click("screen " + name, () => Has("screen " + name), places);

    /// <summary>The same for a screen that may have been there before.</summary>
    public void ClickTo(string name, params (int X, int Y)[] places) => Click("way to " + name, () => Screens.LastOrDefault() == name, places);

    /// <summary>The same for a dialog that opens more than once over the same screen.</summary>
    public void ClickToNew(string name, params (int X, int Y)[] places)
    {
        var before = Count();
        Click("new " + name, () => Count() > before, places);

        int Count() => Screens.Count(screen => screen == name);
    }

    public void ClickUntilAnswer(string name, params (int X, int Y)[] places) => Click("answer " + name, () => Has("Received: " + name), places);

    /// <summary>One of those at the top of a workplace. The open one is orange.</summary>
    public void OpenTab(int x) => Until("open tab", () =>
    {
        screen.Click(x, 115);
        return screen.Look(x - 60, 125, 1, 1)[0] is var color && (color >> 16) - (color & 0xFF) > 100;
    });

    /// <summary>To the main screen, from wherever it is.</summary>
    public void Leave() => Until("way back", () =>
    {
        screen.Press("Escape");
        return Comes(() => Screens[^1] == "MAIN", TimeSpan.FromSeconds(0.5));
    });

    /// <summary>Tries something again and again.</summary>
    public void Until(string what, Func<bool> works)
    {
        var clock = Stopwatch.StartNew();
        while (!works()) Assert.True(clock.Elapsed < Longest, $"no {what}:\n{this}");
    }

    /// <summary>"STOP" holds the game as a machine does that has no time for it, "CONT" lets it go on.</summary>
    public void Signal(string name)
    {
        using var kill = Process.Start("sh", ["-c", $"kill -{name} {process.Id}"]);
        kill.WaitForExit();
    }

    /// <summary>Ends the game as a system does that is shut down.</summary>
    public int Close()
    {
        Signal("TERM");
        Assert.True(process.WaitForExit(Longest), "the game doesn't end");
        return process.ExitCode;
    }

    public void Dispose()
    {
        if (!process.HasExited) process.Kill();
        // Until it is gone it has the data folder.
        process.WaitForExit();
        process.Dispose();
        reader.Kill();
        reader.Dispose();
    }

    public override string ToString()
    {
        lock (lines) return string.Join('\n', lines);
    }

    private Process Read(ProcessStartInfo start)
    {
        start.RedirectStandardOutput = start.RedirectStandardError = true;
        var program = Process.Start(start)!;
        program.OutputDataReceived += Add;
        program.ErrorDataReceived += Add;
        program.BeginOutputReadLine();
        program.BeginErrorReadLine();
        return program;
    }

    private void Add(object sender, DataReceivedEventArgs line)
    {
        lock (lines)
        {
            lines.Add(Time().Replace(line.Data ?? "", ""));
            Monitor.PulseAll(lines);
        }
    }

    private void Click(string what, Func<bool> works, (int X, int Y)[] places) => Until(what, () =>
    {
        if (works()) return true;
        foreach (var (x, y) in places) screen.Click(x, y);
        return Comes(works, TimeSpan.FromSeconds(0.5));
    });

    private int Figure(string name)
    {
        lock (lines) return int.Parse(lines.Last(line => line.StartsWith(name + " ") && !line.EndsWith('%'))[(name.Length + 1)..]);
    }

    private bool Has(string line)
    {
        lock (lines) return lines.Exists(other => (other + ",").StartsWith(line + ","));
    }

    private bool Comes(Func<bool> seen, TimeSpan within)
    {
        var clock = Stopwatch.StartNew();
        lock (lines)
        {
            while (!seen())
                if (within <= clock.Elapsed || !Monitor.Wait(lines, within - clock.Elapsed)) return false;
            return true;
        }
    }

    [GeneratedRegex(@"^Logged in as player (\d+)$", RegexOptions.Multiline)]
    private static partial Regex Login();

    [GeneratedRegex(@"^[\d-]+ [\d:.]+ ")]
    private static partial Regex Time();
}
