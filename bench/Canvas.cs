using System.Diagnostics;
using Engine;
using SkiaSharp;

namespace Bench;

/// <summary>
/// Draws frames in memory, with the processor only, so that results don't depend on a graphics card. Reports all results.
/// </summary>
internal static class Canvas
{
    private static readonly Painter Painter = new();
    private static readonly ThreadedCanvas Bands = new();
    private static readonly Changes Changes = new();
    private static SKBitmap bitmap = null!;
    private static CardSurface? card;

    static Canvas() => Resize(1280, 720);

    /// <summary>Updates the game and draws the whole frame.</summary>
    public static void Frame()
    {
        GameLoop.Frame(1 / 60.0);
        if (card != null)
            card.Show(Painter, 0);
        else
            Draw(static canvas => Painter.Draw(canvas, bitmap.Width, bitmap.Height));
    }

    /// <summary>
    /// Measures frames drawn with OpenGL, by a driver that works as a graphics card. Does nothing if there is no such driver.
    /// </summary>
    public static void UseCard(Action measure)
    {
        card = CardSurface.TryOpenOffscreen(bitmap.Width, bitmap.Height);
        if (card == null)
            return;
        measure();
        card.Dispose();
        card = null;
        Painter.Changes = null;
    }

    public static void Draw(Action<SKCanvas> draw)
    {
        var canvas = Bands.Begin();
        canvas.Clear(SKColors.Black);
        draw(canvas);
        Bands.End(changes: Painter.Changes);
    }

    /// <summary>Updates the game and draws only what has changed, as the window does.</summary>
    private static void WindowFrame()
    {
        Painter.Changes = Changes;
        Frame();
        Painter.Changes = null;
    }

    /// <summary>Milliseconds of each run, after the same number of runs that aren't measured.</summary>
    public static double[] MeasureWarm(int runs, Action work)
    {
        for (var i = 0; i < runs; i++)
            work();
        return Measure(runs, work);
    }

    /// <summary>Milliseconds of each run, without runs before.</summary>
    public static double[] Measure(int runs, Action work)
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

    /// <summary>Reports memory and time for each frame of the current screen, in a window and on a full screen.</summary>
    public static void ReportFrames(string name, int frames)
    {
        ReportMemory(name, frames);
        foreach (var (width, height) in new[] { (1920, 1080), (1280, 720) })
        {
            Resize(width, height);
            Report($"{name} at {width}x{height}", Median(MeasureWarm(frames, WindowFrame)), "ms per frame");
        }
    }

    public static void ReportMemory(string name, int frames)
    {
        for (var i = 0; i < frames; i++)
            Frame();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < frames; i++)
            Frame();
        Report(name, (GC.GetAllocatedBytesForCurrentThread() - before) / (double)frames, "bytes per frame");
    }

    public static double Median(double[] times) => times.Order().ElementAt(times.Length / 2);

    /// <summary>
    /// Milliseconds of each frame in the round in which it was fastest, so that other work of the machine doesn't count.
    /// </summary>
    public static double[] FastestOf(int rounds, Func<double[]> measure)
    {
        var times = Enumerable.Range(0, rounds).Select(_ => measure()).ToList();
        return [.. times[0].Select((_, frame) => times.Min(round => round[frame]))];
    }

    /// <summary>Milliseconds of the fastest round.</summary>
    public static double FastestOf(int rounds, Func<double> measure) => Enumerable.Range(0, rounds).Min(_ => measure());

    public static void Report(string name, double value, string unit) =>
        Console.WriteLine(FormattableString.Invariant($"{name}: {value:0.###} {unit}"));

    private static void Resize(int width, int height)
    {
        bitmap = new SKBitmap(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        Bands.Open(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
    }
}
