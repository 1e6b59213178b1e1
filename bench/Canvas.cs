using System.Diagnostics;
using Engine;
using SkiaSharp;

namespace Bench;

/// <summary>A canvas in memory of the usual window's size: software drawing, the same on every machine.</summary>
internal static class Canvas
{
    private static readonly SKSurface Surface = SKSurface.Create(new SKImageInfo(1280, 720));
    private static readonly Painter Painter = new();

    public static void DrawTree()
    {
        Surface.Canvas.Clear(SKColors.Black);
        Painter.Draw(Surface.Canvas, 1280, 720);
    }

    public static void Draw(Action<SKCanvas> draw)
    {
        Surface.Canvas.Clear(SKColors.Black);
        draw(Surface.Canvas);
    }

    /// <summary>Milliseconds of each run, after as many unmeasured ones.</summary>
    public static double[] Time(int runs, Action work)
    {
        for (var i = 0; i < runs; i++) work();
        var times = new double[runs];
        for (var i = 0; i < runs; i++)
        {
            var start = Stopwatch.GetTimestamp();
            work();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        return times;
    }

    public static double Median(double[] times) => times.Order().ElementAt(times.Length / 2);

    public static void Report(string name, double value, string unit) =>
        Console.WriteLine(FormattableString.Invariant($"{name}: {value:0.###} {unit}"));
}
