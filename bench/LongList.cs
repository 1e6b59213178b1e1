using Engine;

namespace Bench;

/// <summary>A list of 1,000 rows while it scrolls from its beginning to its end.</summary>
internal static class LongList
{
    public static void Measure()
    {
        GameLoop.Reset();
        var rows = string.Concat(Enumerable.Range(1, 1000).Select(i =>
            $"""<ListRow><Image sprite="icons/trophy" width="48" height="48" /><Text grow="1" text="Player number {i}" /><PushButton text="Visit" /></ListRow>"""));
        var list = Layouts.Read("List", $"""<Scroll inset="0"><Column gap="8">{rows}</Column></Scroll>""")!.Create<Scroll>(Scenes.Current)!;
        var step = list.End / 400;
        var times = Canvas.Time(200, () =>
        {
            list.Offset += step;
            GameLoop.Frame(1 / 60.0);
            Canvas.DrawTree();
        });
        Canvas.Report("list of 1,000 rows, median frame", Canvas.Median(times), "ms");
        Canvas.Report("list of 1,000 rows, slowest frame", times.Max() / Canvas.Median(times), "times the median");
    }
}
