using System.Diagnostics;

namespace Desktop.Tests;

/// <summary>A virtual display with mouse and keyboard.</summary>
public sealed class VirtualScreen : IDisposable
{
    private readonly Process server;

    /// <param name="manager">
    /// Name of the window manager's program. Without one, windows can't be minimised or change their size.
    /// </param>
    public VirtualScreen(string size = "1280x720", string? manager = null, int bitsPerPixel = 24)
    {
        foreach (var program in new[] { "Xvfb", "xdotool", manager ?? "Xvfb" })
            Assert.SkipUnless(OperatingSystem.IsLinux() && IsInstalled(program), $"{program} is needed to play in a window");
        // Xvfb finds a free display number and prints it when it is ready. With -noreset it doesn't restart when one game ends
        // while the next one starts.
        server = Start("Xvfb", "-displayfd", "1", "-screen", "0", $"{size}x{bitsPerPixel}", "-nolisten", "tcp", "-noreset");
        Display = ":" + server.StandardOutput.ReadLine();
        if (manager != null)
            Start(manager).Dispose();
    }

    public string Display { get; }

    /// <summary>Clicks at a position in pixels from the corner of the only window.</summary>
    public void Click(int x, int y) => Do(
        "search", "--sync", "--onlyvisible", "--name", "Gorvins",
        "mousemove", "--window", "%1", $"{x}", $"{y}",
        "click", "1");

    public void Press(string key) => Do("key", key);

    /// <summary>Types a line and presses Return.</summary>
    public void Type(string line) => Do(
        "search", "--onlyvisible", "--name", "Gorvins",
        "windowfocus", "--sync",
        "type", "--delay", "40", "--args", "1", line,
        "key", "Return");

    public void Minimise() => Do("getactivewindow", "windowminimize");

    /// <summary>Restores the minimised window.</summary>
    public void Restore() => Do("search", "--name", "Gorvins", "windowactivate");

    /// <summary>Size of the window in front, such as "1280x720".</summary>
    public string WindowSize => Do("getactivewindow", "getwindowgeometry").Split("Geometry: ").Last().Trim();

    public void Dispose()
    {
        server.Kill();
        server.WaitForExit();
        server.Dispose();
    }

    private string Do(params string[] steps)
    {
        using var hand = Start("xdotool", steps);
        var output = hand.StandardOutput.ReadToEnd();
        hand.WaitForExit();
        return output;
    }

    private Process Start(string program, params string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["DISPLAY"] = Display;
        return Process.Start(start)!;
    }

    private static bool IsInstalled(string program) =>
        Environment.GetEnvironmentVariable("PATH")!.Split(':').Any(folder => File.Exists(Path.Combine(folder, program)));
}
