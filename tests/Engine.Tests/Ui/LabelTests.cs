using SkiaSharp;

namespace Engine.Tests.Ui;

public class LabelTests : EngineTest
{
    /// <summary>Eight letters in the middle of a bar of 400 units.</summary>
    [Theory]
    [InlineData("#FFD34E", 200, true, true)]
    [InlineData("#FFD34E", 400, true, false)]
    [InlineData("#FFD34E", 20, false, true)]
    [InlineData("#C8283C", 400, false, true)]
    public void Letters_on_a_light_background_are_dark(string color, float filled, bool isDark, bool isWhite)
    {
        var bar = new Node("bar", Root) { Width = 400, Height = 60 };
        bar.Add(new Box { Fill = SKColors.Black });
        var fill = new Node("fill", bar) { Width = filled, Height = 60, X = (filled - 400) / 2 }.Add(new Box { Fill = SKColor.Parse(color) });
        new Node("text", bar) { Width = 400, Height = 60 }.Add(new Label { Text = "HHHHHHHH", Size = 40, Outline = SKColors.Blue, OutlineWidth = 0, Ground = fill });
        using var picture = Pictures.Take();

        var seen = Enumerable.Range(440, 400).Select(x => picture.GetPixel(x, 352)).ToHashSet();
        Assert.Equal((isDark, isWhite), (seen.Contains(SKColors.Blue), seen.Contains(SKColors.White)));
    }

    /// <summary>The bar is filled from the right, and its text is mirrored back.</summary>
    [Fact]
    public void Letters_on_a_mirrored_bar_are_dark_where_it_is_filled()
    {
        var bar = new Node("bar", Root) { Width = 400, Height = 60, ScaleX = -1 };
        bar.Add(new Box { Fill = SKColors.Black });
        var fill = new Node("fill", bar) { Width = 200, Height = 60, X = -100 }.Add(new Box { Fill = SKColor.Parse("#FFD34E") });
        new Node("text", bar) { Width = 400, Height = 60, ScaleX = -1 }.Add(new Label { Text = "HHHHHHHH", Size = 40, Outline = SKColors.Blue, OutlineWidth = 0, Ground = fill });
        using var picture = Pictures.Take();

        Assert.DoesNotContain(SKColors.Blue, Row(440));
        Assert.DoesNotContain(SKColors.White, Row(640));

        IEnumerable<SKColor> Row(int from) => Enumerable.Range(from, 200).Select(x => picture.GetPixel(x, 352));
    }
}
