using System.Diagnostics;

namespace Desktop.Tests;

/// <summary>A screen that nobody sees, with a mouse.</summary>
public sealed class VirtualScreen : IDisposable
{
    private readonly Process server;

    public VirtualScreen()
    {
        foreach (var program in new[] { "Xvfb", "xdotool" })
            Assert.SkipUnless(OperatingSystem.IsLinux() && IsInstalled(program), $"{program} is needed to play in a window");
        // It looks for a free number itself, and tells it when it is ready.
        server = Start("Xvfb", "-displayfd", "1", "-screen", "0", "1280x720x24", "-nolisten", "tcp");
        Display = ":" + server.StandardOutput.ReadLine();
    }

    public string Display { get; }

    public void Click(int x, int y)
    {
        using var mouse = Start("xdotool", "mousemove", $"{x}", $"{y}", "click", "1");
        mouse.WaitForExit();
    }

    public void Dispose()
    {
        server.Kill();
        server.WaitForExit();
        server.Dispose();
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
