using Engine.Animation;
using Engine.Art;
using Pack;
using SkiaSharp;

namespace Engine.Tests.Animation;

public sealed class ModelTests : EngineTest
{
    private const string Hero = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 300">
          <g id="body" data-pivot="100 290">
            <rect x="60" y="100" width="80" height="190" fill="#00f"/>
            <g id="arm" data-pivot="140 120">
              <rect x="140" y="110" width="40" height="20" fill="#0f0"/>
              <g id="hand_slot" data-pivot="180 120"/>
            </g>
            <rect x="130" y="100" width="20" height="30" fill="#f0f"/>
          </g>
          <g id="GroundCheck" data-pivot="100 300" data-size="80 200"/>
        </svg>
        """;

    private const string Sword = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 300">
          <g id="hand_slot" data-pivot="180 120">
            <rect x="175" y="60" width="10" height="70" fill="#f00"/>
            <g id="magic_slot" data-pivot="180 70"/>
          </g>
        </svg>
        """;

    private readonly string file = Path.GetTempFileName();

    public ModelTests()
    {
        ClipSet.Use(_ => null);
        PackWriter.Write(file, [SvgReader.Read("models/hero", Hero), SvgReader.Read("sword", Sword)]);
        Assets.Open(file);
    }

    public override void Dispose()
    {
        File.Delete(file);
        base.Dispose();
    }

    [Fact]
    public void A_model_looks_like_its_drawing_and_worn_parts_are_in_their_place()
    {
        var hero = Make();
        using var picture = Draw();

        Assert.Equal(Blue, Pixel(picture, 80, 200));
        Assert.Equal(Magenta, Pixel(picture, 145, 120));
        Assert.Equal(Green, Pixel(picture, 165, 115));
        Assert.Equal(Red, Pixel(picture, 180, 70));
        var ground = hero.Child("GroundCheck")!;
        Assert.Equal((0, -150, 80, 200), (ground.X, ground.Y, ground.Width, ground.Height));
        Assert.Empty(Problems);
    }

    [Fact]
    public void A_rotated_arm_moves_what_it_holds()
    {
        var hero = Make();
        hero.Find("arm")!.Pose.Rotation = -90;
        using var picture = Draw();

        // The sword's point was 40 units right of the shoulder and 55 above it. Now it is 55 to the right and 40 below.
        Assert.Equal(Red, Pixel(picture, 195, 160));
        Assert.NotEqual(Red, Pixel(picture, 180, 70));
    }

    [Fact]
    public void Joints_do_not_show_through_a_fading_model()
    {
        Make().Opacity = 0.5f;
        using var picture = Draw();

        Assert.Equal(new SKColor(128, 0, 128), Pixel(picture, 135, 120));
    }

    [Fact]
    public void A_copied_model_keeps_what_it_wears()
    {
        var copy = Make().Copy();

        Assert.Equal(Root.Children[0].FindAllBelow<Component>().Count, copy.FindAllBelow<Component>().Count);
        copy.Get<Model>()!.Drawing = "sword";
        Assert.Null(copy.Child("body"));
        Assert.NotNull(copy.Child("magic_slot"));
        Assert.NotNull(Root.Children[0].Child("body"));
    }

    private static SKColor Blue => new(0, 0, 255);

    private static SKColor Green => new(0, 255, 0);

    private static SKColor Red => new(255, 0, 0);

    private static SKColor Magenta => new(255, 0, 255);

    private static Node Make()
    {
        var hero = new Node("hero", Root);
        hero.Add(new Model { Drawing = "models/hero" });
        new Node("sword", hero.Find("hand_slot")!).Add(new Model { Drawing = "sword" });
        return hero;
    }

    private static SKBitmap Draw()
    {
        var picture = new SKBitmap(1280, 720);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Black);
        Frames(1);
        new Painter().Draw(canvas, 1280, 720);
        return picture;
    }

    /// <summary>The colour at a point of the drawing, which is in the middle of the screen.</summary>
    private static SKColor Pixel(SKBitmap picture, int x, int y) => picture.GetPixel(640 - 100 + x, 360 - 150 + y);
}
