using System.Diagnostics;

namespace Desktop.Tests;

/// <summary>A screen that nobody sees, with a mouse and a keyboard.</summary>
public sealed class VirtualScreen : IDisposable
{
    private readonly Process server;

    /// <param name="manager">Who moves the windows about. Without one the only window stays as it is.</param>
    public VirtualScreen(string size = "1280x720", string? manager = null)
    {
        foreach (var program in new[] { "Xvfb", "xdotool", manager ?? "Xvfb" })
            Assert.SkipUnless(OperatingSystem.IsLinux() && IsInstalled(program), $"{program} is needed to play in a window");
        // It looks for a free number itself, and tells it when it is ready. It must not begin anew when a game ends, while the next one starts.
        server = Start("Xvfb", "-displayfd", "1", "-screen", "0", size + "x24", "-nolisten", "tcp", "-noreset");
        Display = ":" + server.StandardOutput.ReadLine();
        if (manager != null) Start(manager).Dispose();
    }

    public string Display { get; }

    /// <summary>In pixels from the corner of the only window.</summary>
    public void Click(int x, int y) => Do("search", "--sync", "--onlyvisible", "--name", "Gorvins", "mousemove", "--window", "%1", $"{x}", $"{y}", "click", "1");

    public void Press(string key) => Do("key", key);

    /// <summary>Writes a line where the cursor is, and sends it off.</summary>
    public void Type(string line) =>
        Do("search", "--onlyvisible", "--name", "Gorvins", "windowfocus", "--sync", "type", "--delay", "40", "--args", "1", line, "key", "Return");

    public void Minimise() => Do("getactivewindow", "windowminimize");

    /// <summary>Brings the only window back.</summary>
    public void Restore() => Do("search", "--name", "Gorvins", "windowactivate");

    /// <summary>The size of the window in front, "1280x720".</summary>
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
        var told = hand.StandardOutput.ReadToEnd();
        hand.WaitForExit();
        return told;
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
