using Engine.Art;
using SkiaSharp;

namespace Engine.Tests.Ui;

/// <summary>Checks single pixels of what layouts describe.</summary>
public class LookTests : EngineTest
{
    /// <param name="x">In units from the centre of the screen.</param>
    /// <param name="y">Upwards.</param>
    [Theory]
    [InlineData("<Box width='200' height='100' fill='#00FF00' border='#FF0000' lip='20' />", 0, -60, "#FF0000")]
    [InlineData("<Box width='200' height='100' fill='#000000' shine='1' />", 0, 35, "#FFFFFF")]
    [InlineData("<Box width='200' height='100' fill='#000000' glow='1' />", 0, 0, "#FFFFFF")]
    [InlineData("<Image width='200' height='100' fit='Contain' />", -60, 0, "#000000")]
    [InlineData("<Image width='200' height='100' fit='Cover' />", -60, 0, "#FF0000")]
    [InlineData("<Image width='100' height='100' fillAmount='0.4' />", -20, 0, "#FF0000")]
    [InlineData("<Image width='100' height='100' tint='#800000' />", -20, 0, "#800000")]
    [InlineData("<Row width='300' height='100' justify='End'>{On}{Off}</Row>", 125, 0, "#0000FF")]
    [InlineData("<Row width='300' height='100' justify='Between'>{On}{Off}</Row>", -125, 0, "#FF0000")]
    [InlineData("<Row width='300' height='100' align='End'>{On}</Row>", -125, -25, "#FF0000")]
    [InlineData("<Grid width='300' height='100' cellWidth='50' cellHeight='25' columns='2' fit='true'>{On}{Off}</Grid>",
        140, -20, "#0000FF")]
    [InlineData("<Column width='180'><Grid padding='20' cellWidth='50' cellHeight='50'>{On}{On}{On}</Grid>{Off}</Column>",
        -65, -90, "#0000FF")]
    public void A_layout_looks_as_it_is_written(string layout, float x, float y, string color)
    {
        Layouts.Use(static _ => null);
        layout = layout
            .Replace("{On}", "<Box name='On' width='50' height='50' fill='#FF0000' />")
            .Replace("{Off}", "<Box name='Off' width='50' height='50' fill='#0000FF' />");
        Layouts.Read("Look", layout)!.Create(Root).Get<Image>()?.Sprite = RedAndBlue();
        using var picture = Pictures.Take();
        var (expected, drawn) = (SKColor.Parse(color), picture.GetPixel((int)(640 + x), (int)(360 - y)));
        Assert.Equal(expected.Red, drawn.Red, 4f);
        Assert.Equal(expected.Blue, drawn.Blue, 4f);
    }

    [Fact]
    public void An_afterimage_lies_where_the_node_was_and_fades()
    {
        var gone = new Node("gone", Root) { X = 100, Width = 60, Height = 60 };
        gone.Add<Box>().Fill = SKColors.Red;
        Pictures.Take(1920, 1080).Dispose();
        var image = new Node("image", Root) { Opacity = 0.5f }.Add<Afterimage>();
        image.Take(gone);
        gone.Destroy();
        using var picture = Pictures.Take(1920, 1080);
        Assert.Equal([0, 128, 128, 0], new[] { 60, 75, 125, 140 }.Select(x => (int)picture.GetPixel(960 + x * 3 / 2, 540).Red));
    }

    [Fact]
    public void Boxes_that_look_the_same_share_a_picture_which_can_be_drawn_in_advance()
    {
        Rasters.Clear();
        AddBox(Root);
        Pictures.Take().Dispose();
        var before = Rasters.Bytes;
        AddBox(Root).X = 300;
        Pictures.Take().Dispose();
        Assert.Equal(before, Rasters.Bytes);

        var hidden = new Node("hidden", Root) { Active = false };
        AddBox(hidden).Width = 90;
        for (var i = 0; i < 5; i++)
            Painter.Prepare(hidden);
        Assert.True(Rasters.Bytes > before);

        static Node AddBox(Node parent)
        {
            var node = new Node("box", parent) { Width = 200, Height = 100 };
            node.Add<Box>().Fill = new Fill(SKColors.Orange, SKColors.Crimson);
            return node;
        }
    }

    /// <summary>Red on the left, blue on the right.</summary>
    private static Sprite RedAndBlue()
    {
        using var recorder = new SKPictureRecorder();
        using var paint = new SKPaint { Color = SKColors.Red };
        var canvas = recorder.BeginRecording(SKRect.Create(100, 100));
        canvas.DrawRect(0, 0, 50, 100, paint);
        paint.Color = SKColors.Blue;
        canvas.DrawRect(50, 0, 50, 100, paint);
        return new Sprite("halves", 100, 100, recorder.EndRecording());
    }
}
