using Engine;

namespace Bench;

/// <summary>Memory and time for each frame of a screen on which nothing moves.</summary>
internal static class StillScreen
{
    private const int Frames = 300;

    public static void Measure()
    {
        GameLoop.Reset();
        const string tile = """<TileButton text="Hero" icon="main/hero"><Badge /></TileButton>""";
        var layout = $"""
            <Screen title="A still screen" close="">
              <Grid inset="0" columns="8" cellHeight="112" gap="12">{string.Concat(Enumerable.Repeat(tile, 32))}</Grid>
            </Screen>
            """;
        Layouts.Read("Still", layout)!.Create(Scenes.Current);
        Canvas.ReportMemory("still screen", Frames);
        Canvas.Report("still screen, time", Canvas.Median(Canvas.MeasureWarm(60, Canvas.Frame)), "ms per frame");
    }
}
