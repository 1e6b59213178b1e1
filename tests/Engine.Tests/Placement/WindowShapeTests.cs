using SkiaSharp;

namespace Engine.Tests.Placement;

public class WindowShapeTests : EngineTest
{
    [Theory]
    [InlineData(1920, 1080, 1280, 720)]
    [InlineData(3840, 1080, 2560, 720)]
    [InlineData(960, 1050, 960, 1050)]
    [InlineData(400, 500, 960, 1200)]
    public void Every_window_shows_at_least_960_times_720_units(int pixelsAcross, int pixelsDown, float width, float height)
    {
        Scenes.Fit(pixelsAcross, pixelsDown);
        Assert.Equal((width, height), (Scenes.Root.Width, Scenes.Root.Height));
        // The tree's corner is also the corner of the window.
        var corner = new Node("corner", Root) { Width = 100, Height = 100, Right = 0, Top = 0 }.Add<Touchable>();
        Assert.Same(corner, Pointer.Find(new(width / 2 - 1, height / 2 - 1)));
    }

    [Fact]
    public void A_stretched_node_with_a_maximum_width_is_centred()
    {
        var node = new Node("node", Root) { Left = 100, Right = 0, MaxWidth = 1000 };
        Assert.Equal((1000, 50), (node.Width, node.X));
        node.MaxWidth = 2000;
        Assert.Equal(1180, node.Width);
    }

    [Fact]
    public void A_backdrop_is_continued_by_its_mirror_image_and_scales_what_stands_on_it()
    {
        var backdrop = new Node("backdrop", Root);
        backdrop.Fill();
        backdrop.Add<Backdrop>();
        var picture = new Node("picture", backdrop) { Width = 1000, Height = 720 };
        new Node("tree", picture) { Width = 40, Height = 720, Right = 100 }.Add<Box>().Fill = SKColors.Green;
        var hero = new Node("hero", backdrop) { Width = 800 };

        using (var wide = Pictures.Take(1600))
        {
            // The picture ends at 1300; its tree reaches from 1160 to 1200.
            Assert.Equal(SKColors.Green, wide.GetPixel(1180, 360));
            Assert.Equal(SKColors.Black, wide.GetPixel(1300, 360));
            Assert.Equal(SKColors.Green, wide.GetPixel(1420, 360));
            Assert.Equal(SKColors.Black, wide.GetPixel(180, 360));
        }
        Assert.Equal((1, -240), (hero.Scale, hero.Y));

        using var high = Pictures.Take(960, 1440);
        Assert.Equal((2, 1.2f, -480), (picture.Scale, hero.Scale, hero.Y));
    }

    [Fact]
    public void A_missing_backdrop_does_not_move_what_stands_on_it()
    {
        var backdrop = new Node("backdrop", Root) { Width = 1280, Height = 720 };
        backdrop.Add<Backdrop>();
        new Node("picture", backdrop).Add<Image>();
        var hero = new Node("hero", backdrop) { Width = 800 };

        Assert.Equal((0, -240, 1), (hero.X, hero.Y, hero.Scale));
    }
}
