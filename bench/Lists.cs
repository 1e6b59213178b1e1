using Engine;

namespace Bench;

/// <summary>A list of 1,000 rows while it is scrolled from its start to its end.</summary>
internal static class Lists
{
    private const int Rounds = 5;
    private const int Steps = 200;

    public static void Measure()
    {
        var rows = Enumerable.Range(1, 1000).Select(static i => $"""
            <ListRow>
              <Image sprite="icons/trophy" width="48" height="48" />
              <Text grow="1" text="Player number {i}" />
              <PushButton text="Visit" />
            </ListRow>
            """);
        var template = Layouts.Read("List", $"""<Scroll inset="0"><Column gap="8">{string.Concat(rows)}</Column></Scroll>""")!;

        // Each round creates new rows.
        var frames = Canvas.FastestOf(Rounds, () => Scroll(template));
        Canvas.Report("list of 1,000 rows, median frame", Canvas.Median(frames), "ms");
        Canvas.Report("list of 1,000 rows, slowest frame", frames.Max() / Canvas.Median(frames), "times the median");
    }

    private static double[] Scroll(Template template)
    {
        GameLoop.Reset();
        var list = template.Create<Scroll>(Scenes.Current)!;
        var step = list.End / (2 * Steps);
        return Canvas.MeasureWarm(Steps, () =>
        {
            list.Offset += step;
            Canvas.Frame();
        });
    }
}
