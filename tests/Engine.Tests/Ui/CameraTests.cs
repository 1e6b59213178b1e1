using System.Numerics;
using SkiaSharp;

namespace Engine.Tests.Ui;

public class CameraTests : EngineTest
{
    private readonly Node panel;
    private readonly Node stage;
    private readonly Camera camera;

    public CameraTests()
    {
        panel = new Node("panel", Root) { Width = 400, Height = 200, X = 100 };
        stage = new Node("stage", panel);
        camera = panel.Add(new Camera { HalfHeight = 1, Center = new Vector2(1000, 0) });
    }

    [Fact]
    public void Opacity_and_scale_above_a_camera_apply_once()
    {
        AddBox(1000, 100).Fill = SKColors.Red;
        Root.Opacity = 0.5f;
        panel.Scale = 0.5f;
        using var picture = Pictures.Take();

        Assert.Equal(128, picture.GetPixel(740, 360).Red);
        Assert.Equal(128, picture.GetPixel(740 + 23, 360).Red);
        Assert.Equal(0, picture.GetPixel(740 + 27, 360).Red);
    }

    [Fact]
    public void The_camera_decides_what_is_visible_and_can_be_clicked()
    {
        var clicks = new List<string>();
        AddButton("middle", 1000);
        AddButton("outside", 1000 + 250);
        Click(100);
        Click(100 + 250);
        Assert.Equal(["middle"], clicks);

        (camera.Center, camera.HalfHeight) = (new Vector2(1250, 0), 2);
        Click(100);
        Click(100 - 125);
        Assert.Equal(["middle", "outside", "middle"], clicks);

        camera.Center = new(1250, 30);
        Assert.Equal(panel.WorldPosition, stage.ToWorld(camera.Center));
        camera.Center = new(1250, 0);

        // A larger panel enlarges the picture.
        Click(100 + 40);
        panel.Height = 400;
        Click(100 + 40);
        Assert.Equal(["middle", "outside", "middle", "outside"], clicks);

        void AddButton(string name, float x) => AddBox(x, 100).Node.Add<Button>().Click.Add(() => clicks.Add(name));
    }

    private Box AddBox(float x, float size) => new Node("box", stage) { X = x, Width = size, Height = size }.Add<Box>();

    private void Click(float x)
    {
        // Otherwise it could be part of a double click.
        Frames(30);
        Pointer.Press(new Vector2(x, 0));
        Pointer.Release(new Vector2(x, 0));
    }
}
