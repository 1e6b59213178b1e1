using Engine.Art;
using SkiaSharp;

namespace Engine.Tests.Art;

public class BoxTests : EngineTest
{
    [Fact]
    public void Boxes_that_look_the_same_share_a_picture_which_can_be_drawn_in_advance()
    {
        AddBox();
        Pictures.Take().Dispose();
        var before = Rasters.Bytes;
        AddBox().X = 300;
        Pictures.Take().Dispose();
        Assert.Equal(before, Rasters.Bytes);

        var hidden = new Node("hidden", Root) { Active = false };
        AddBox(hidden).Width = 90;
        for (var i = 0; i < 5; i++)
            Painter.Prepare(hidden);
        Assert.True(Rasters.Bytes > before);
    }

    private static Node AddBox(Node? parent = null)
    {
        var node = new Node("box", parent ?? Root) { Width = 200, Height = 100 };
        node.Add<Box>().Fill = new Fill(SKColors.Orange, SKColors.Crimson);
        return node;
    }
}
