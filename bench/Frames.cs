using Engine;
using Engine.Art;
using Engine.Text;
using SkiaSharp;

namespace Bench;

/// <summary>
/// The engine's overhead: 400 rotated sprites, 20 gradients and 40 texts drawn by it, compared with direct drawing calls.
/// </summary>
internal static class Frames
{
    private const int Sprites = 400;
    private const int Gradients = 20;
    private const int Texts = 40;

    private static readonly Sprite Coin = Assets.Sprite("sprites/icons/coin")!;

    public static void Measure()
    {
        GameLoop.Reset();
        Build();
        var drawDirectly = CreateDirectDrawing();

        // Measured alternately, so that other work of the machine affects both.
        var (engine, direct) = (new List<double>(), new List<double>());
        for (var round = 0; round < 10; round++)
        {
            engine.AddRange(Canvas.MeasureWarm(30, Canvas.Frame));
            direct.AddRange(Canvas.MeasureWarm(30, () => Canvas.Draw(drawDirectly)));
        }

        var (engineTime, directTime) = (Canvas.Median([.. engine]), Canvas.Median([.. direct]));
        Canvas.Report("frame drawn by the engine", engineTime, "ms");
        Canvas.Report("same frame by direct drawing calls", directTime, "ms");
        Canvas.Report("engine compared with direct calls", engineTime / directTime, "times");
    }

    private static (float X, float Y) PositionOf(int index) => (index % 25 * 50 - 600, index / 25 * 40 - 320);

    private static void Build()
    {
        for (var i = 0; i < Gradients; i++)
        {
            var (x, y) = PositionOf(i * 20);
            var box = new Node("box", Scenes.Current) { X = x + 100, Y = y, Width = 200, Height = 60 };
            box.Add(new Box { Fill = new Fill(SKColors.Orange, SKColors.Crimson), Radius = 12 });
        }
        for (var i = 0; i < Sprites; i++)
        {
            var (x, y) = PositionOf(i);
            var coin = new Node("coin", Scenes.Current) { X = x, Y = y, Width = 64, Height = 64 };
            coin.Rotation = i * 7;
            coin.Add(new Image { Sprite = Coin });
        }
        for (var i = 0; i < Texts; i++)
        {
            var (x, y) = PositionOf(i * 10);
            var text = new Node("text", Scenes.Current) { X = x + 60, Y = y, Width = 160, Height = 30 };
            text.Add(new Label { Text = $"Text number {i}" });
        }
    }

    private static Action<SKCanvas> CreateDirectDrawing()
    {
        using var surface = SKSurface.Create(new SKImageInfo(66, 66));
        surface.Canvas.Translate(1, 1);
        surface.Canvas.DrawPicture(Coin.Picture);
        var image = surface.Snapshot();
        var sampling = new SKSamplingOptions(SKFilterMode.Linear);

        SKColor[] colors = [SKColors.Orange, SKColors.Crimson];
        var gradient = SKShader.CreateLinearGradient(default, new SKPoint(0, 60), colors, SKShaderTileMode.Clamp);
        var paint = new SKPaint { IsAntialias = true, Shader = gradient };

        var style = new TextStyle { Align = TextAlign.Center, Vertical = TextVerticalAlign.Middle };
        var texts = Enumerable.Range(0, Texts).Select(i => TextLayout.Create($"Text number {i}", style, 160, 30)).ToArray();

        return canvas =>
        {
            for (var i = 0; i < Gradients; i++)
            {
                var (x, y) = PositionOf(i * 20);
                canvas.Save();
                canvas.Translate(640 + x, 360 - y - 30);
                canvas.DrawRoundRect(0, 0, 200, 60, 12, 12, paint);
                canvas.Restore();
            }
            for (var i = 0; i < Sprites; i++)
            {
                var (x, y) = PositionOf(i);
                canvas.Save();
                canvas.Translate(640 + x, 360 - y);
                canvas.RotateDegrees(-i * 7);
                canvas.DrawImage(image, -33, -33, sampling);
                canvas.Restore();
            }
            for (var i = 0; i < Texts; i++)
            {
                var (x, y) = PositionOf(i * 10);
                texts[i].Draw(canvas, 640 + x + 60 - 80, 360 - y - 15);
            }
        };
    }
}
