using Engine.Text;
using SkiaSharp;

namespace Engine.Tests.Window;

public class BandsTests : EngineTest
{
    [Fact]
    public void A_frame_drawn_by_all_cores_is_the_one_that_a_single_core_draws()
    {
        var panel = new Node("panel", Root) { Width = 900, Height = 600, Rotation = 8, Clip = true, ClipRadius = 80 };
        panel.Add<Box>().Fill = new Fill(SKColors.Orange, SKColors.Crimson);
        var text = new Node("text", panel) { Width = 800, Height = 300, Opacity = 0.5f }.Add<Label>();
        (text.Text, text.Style) = ("Half faded", text.Style with { Size = 140, OutlineWidth = 0.2f, Outline = SKColors.Black });

        // One band after the other, and some of them empty.
        using var bands = new Bands();
        foreach (var (width, height) in new[] { (1280, 720), (333, 217), (40, 7), (1280, 720) })
        {
            using var expected = new SKBitmap(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque);
            using var drawn = expected.Copy();
            var painter = new Painter();
            GameLoop.Frame(1 / 60.0);
            using (var canvas = new SKCanvas(expected)) painter.Draw(canvas, width, height);
            bands.Open(drawn.Info, drawn.GetPixels(), drawn.RowBytes);
            painter.Draw(bands.Begin(), width, height);
            bands.End();
            // Round edges are smoothed a little differently, according to how much of a shape is to be seen.
            Assert.InRange(expected.Bytes.Zip(drawn.Bytes, (one, other) => Math.Abs(one - other)).Average(), 0, 0.5);
            Assert.Contains(expected.Pixels, pixel => pixel.Red > 200);
        }
    }

    [Fact]
    public void Drawing_a_still_screen_again_leaves_nothing_behind()
    {
        new Node("box", Root) { Width = 300, Height = 200 }.Add<Box>().Fill = SKColors.Orange;
        using var bands = new Bands();
        using var memory = new SKBitmap(200, 100);
        bands.Open(memory.Info, memory.GetPixels(), memory.RowBytes);
        var painter = new Painter();
        for (var i = 0; i < 5; i++) Draw();

        var before = GC.GetAllocatedBytesForCurrentThread();
        Draw();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Draw()
        {
            painter.Draw(bands.Begin(), memory.Width, memory.Height);
            bands.End();
        }
    }
}
