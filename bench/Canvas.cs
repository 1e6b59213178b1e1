using System.Diagnostics;
using Engine;
using SkiaSharp;

namespace Bench;

/// <summary>A canvas in memory, drawn on as a window without a graphics card is: the same on every machine.</summary>
internal static class Canvas
{
    private static readonly Painter Painter = new();
    private static readonly Bands Bands = new();
    private static readonly Changes Changes = new();
    private static SKBitmap memory = null!;
    private static CardSurface? card;

    static Canvas() => Resize(1280, 720);

    /// <summary>The next frame of the game, from its first step to the finished picture.</summary>
    public static void Frame()
    {
        GameLoop.Frame(1 / 60.0);
        if (card != null) card.Show(Painter, 0);
        else Draw(static canvas => Painter.Draw(canvas, memory.Width, memory.Height));
    }

    /// <summary>Measures frames drawn through OpenGL, by a driver that acts as a graphics card. Does nothing without one.</summary>
    public static void UseCard(Action measure)
    {
        card = CardSurface.TryOpenOffscreen(memory.Width, memory.Height);
        if (card == null) return;
        measure();
        card.Dispose();
        (card, Painter.Changes) = (null, null);
    }

    public static void Draw(Action<SKCanvas> draw)
    {
        var canvas = Bands.Begin();
        canvas.Clear(SKColors.Black);
        draw(canvas);
        Bands.End(changes: Painter.Changes);
    }

    /// <summary>The next frame as a window shows it: what looks as before isn't drawn again.</summary>
    private static void NextFrame()
    {
        Painter.Changes = Changes;
        Frame();
        Painter.Changes = null;
    }

    /// <summary>Milliseconds of each run, after as many unmeasured ones.</summary>
    public static double[] Time(int runs, Action work)
    {
        for (var i = 0; i < runs; i++) work();
        return Once(runs, work);
    }

    /// <summary>Milliseconds of each run, the very first ones among them.</summary>
    public static double[] Once(int runs, Action work)
    {
        var times = new double[runs];
        for (var i = 0; i < runs; i++)
        {
            var start = Stopwatch.GetTimestamp();
            work();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        return times;
    }

    /// <summary>What the frames of what is shown take once it has come: memory, and time in a usual window and on a full screen.</summary>
    public static void ReportFrames(string name, int frames)
    {
        ReportMemory(name, frames);
        foreach (var (width, height) in new[] { (1920, 1080), (1280, 720) })
        {
            Resize(width, height);
            Report($"{name} at {width}x{height}", Median(Time(frames, NextFrame)), "ms a frame");
        }
    }

    public static void ReportMemory(string name, int frames)
    {
        for (var i = 0; i < frames; i++) Frame();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < frames; i++) Frame();
        Report(name, (GC.GetAllocatedBytesForCurrentThread() - before) / (double)frames, "bytes a frame");
    }

    public static double Median(double[] times) => times.Order().ElementAt(times.Length / 2);

    public static void Report(string name, double value, string unit) =>
        Console.WriteLine(FormattableString.Invariant($"{name}: {value:0.###} {unit}"));

    private static void Resize(int width, int height)
    {
        memory = new SKBitmap(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        Bands.Open(memory.Info, memory.GetPixels(), memory.RowBytes);
    }
}
