using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Desktop.Tests;

/// <summary>The game as its players start it, in a process of its own.</summary>
public sealed partial class RunningGame : IDisposable
{
    private static readonly TimeSpan Longest = TimeSpan.FromSeconds(60);

    private readonly VirtualScreen screen;
    private readonly Process process;
    private readonly List<string> lines = [];

    public RunningGame(VirtualScreen screen, params string[] arguments)
    {
        this.screen = screen;
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Gorvins.dll"), .. arguments])
        {
            RedirectStandardError = true,
        };
        start.Environment["DISPLAY"] = screen.Display;
        start.Environment["SDL_AUDIODRIVER"] = "dummy";
        process = Process.Start(start)!;
        process.ErrorDataReceived += (_, line) =>
        {
            lock (lines)
            {
                lines.Add(line.Data ?? "");
                Monitor.PulseAll(lines);
            }
        };
        process.BeginErrorReadLine();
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
    public string Player => Profile().Match(ToString()).Groups[1].Value;

    public void WaitFor(string name) => Assert.True(Appears(name, Longest), $"no screen {name}:\n{this}");

    /// <summary>Waits until the game has written so many lines, or stands still after a full start.</summary>
    public void WaitForLine(int count)
    {
        var clock = Stopwatch.StartNew();
        lock (lines)
        {
            while (lines.Count < count && !lines.Contains("screen MAIN") && clock.Elapsed < Longest) Monitor.Wait(lines, Longest);
        }
    }

    /// <summary>Clicks on places, one after the other, until a screen appears; a screen takes no clicks while it comes in.</summary>
    public void ClickUntil(string name, params (int X, int Y)[] places)
    {
        var clock = Stopwatch.StartNew();
        do
        {
            Assert.True(clock.Elapsed < Longest, $"no screen {name}:\n{this}");
            foreach (var (x, y) in places) screen.Click(x, y);
        }
        while (!Appears(name, TimeSpan.FromSeconds(0.5)));
    }

    /// <summary>Ends the game as a system does that is shut down.</summary>
    public int Close()
    {
        using var end = Process.Start("sh", ["-c", $"kill {process.Id}"]);
        Assert.True(process.WaitForExit(Longest), "the game doesn't end");
        return process.ExitCode;
    }

    public void Dispose()
    {
        if (!process.HasExited) process.Kill();
        process.Dispose();
    }

    public override string ToString()
    {
        lock (lines) return string.Join('\n', lines);
    }

    private bool Appears(string name, TimeSpan within)
    {
        var clock = Stopwatch.StartNew();
        lock (lines)
        {
            while (!lines.Contains("screen " + name))
                if (within <= clock.Elapsed || !Monitor.Wait(lines, within - clock.Elapsed)) return false;
            return true;
        }
    }

    [GeneratedRegex("""\{"profile":\{"id":(\d+)""")]
    private static partial Regex Profile();
}
