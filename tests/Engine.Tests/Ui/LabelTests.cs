using SkiaSharp;

namespace Engine.Tests.Ui;

public class LabelTests : EngineTest
{
    /// <summary>Eight letters stand in the middle of a bar of 400 units.</summary>
    [Theory]
    [InlineData("#FFD34E", 200, true, true)]
    [InlineData("#FFD34E", 400, true, false)]
    [InlineData("#FFD34E", 20, false, true)]
    [InlineData("#C8283C", 400, false, true)]
    public void Letters_are_dark_where_a_light_ground_lies_behind_them(string color, float filled, bool isDark, bool isWhite)
    {
        var bar = new Node("bar", Root) { Width = 400, Height = 60 };
        bar.Add(new Box { Fill = SKColors.Black });
        var fill = new Node("fill", bar) { Width = filled, Height = 60, X = (filled - 400) / 2 }.Add(new Box { Fill = SKColor.Parse(color) });
        new Node("text", bar) { Width = 400, Height = 60 }.Add(new Label { Text = "HHHHHHHH", Size = 40, Outline = SKColors.Blue, OutlineWidth = 0, Ground = fill });
        using var picture = Pictures.Take();

        var seen = Enumerable.Range(440, 400).Select(x => picture.GetPixel(x, 352)).ToHashSet();
        Assert.Equal((isDark, isWhite), (seen.Contains(SKColors.Blue), seen.Contains(SKColors.White)));
    }
}
