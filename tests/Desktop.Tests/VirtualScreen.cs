using System.Buffers.Binary;
using System.Diagnostics;

namespace Desktop.Tests;

/// <summary>A screen that nobody sees, with a mouse and a keyboard.</summary>
public sealed class VirtualScreen : IDisposable
{
    private readonly DirectoryInfo memory = Directory.CreateTempSubdirectory("screen-");
    private readonly Process server;

    /// <param name="manager">Who moves the windows about. Without one the only window stays as it is.</param>
    public VirtualScreen(string size = "1280x720", string? manager = null)
    {
        foreach (var program in new[] { "Xvfb", "xdotool", manager ?? "Xvfb" })
            Assert.SkipUnless(OperatingSystem.IsLinux() && IsInstalled(program), $"{program} is needed to play in a window");
        // It looks for a free number itself, and tells it when it is ready. It must not begin anew when a game ends, while the next one starts.
        server = Start("Xvfb", "-displayfd", "1", "-screen", "0", size + "x24", "-nolisten", "tcp", "-noreset", "-fbdir", memory.FullName);
        Display = ":" + server.StandardOutput.ReadLine();
        if (manager != null) Start(manager).Dispose();
    }

    public string Display { get; }

    public void Click(int x, int y) => Do("mousemove", $"{x}", $"{y}", "click", "1");

    public void Press(string key) => Do("key", key);

    public void Minimise() => Do("getactivewindow", "windowminimize");

    /// <summary>Brings the only window back.</summary>
    public void Restore() => Do("search", "--name", "Gorvins", "windowactivate");

    /// <summary>The size of the window in front, "1280x720".</summary>
    public string WindowSize => Do("getactivewindow", "getwindowgeometry").Split("Geometry: ").Last().Trim();

    /// <summary>What is seen in a part of the screen: for each pixel, in rows, its colour as 0xRRGGBB.</summary>
    public int[] Look(int x, int y, int width, int height)
    {
        // An X window dump: its header, the colours of a palette that isn't used here, and the rows.
        var dump = File.ReadAllBytes(Path.Combine(memory.FullName, "Xvfb_screen0"));
        var (header, row, colors) = (Number(0), Number(12), Number(19));
        return [.. from down in Enumerable.Range(y, height)
                   from right in Enumerable.Range(x, width)
                   select BitConverter.ToInt32(dump, header + colors * 12 + down * row + right * 4) & 0xFFFFFF];

        int Number(int index) => BinaryPrimitives.ReadInt32BigEndian(dump.AsSpan(index * 4));
    }

    public void Dispose()
    {
        server.Kill();
        server.WaitForExit();
        server.Dispose();
        memory.Delete(recursive: true);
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
