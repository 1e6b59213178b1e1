using SkiaSharp;

namespace Game;

/// <summary>
/// A layer of a background that has no end: copies of its picture stand side by side, each the mirror image of the last.
/// </summary>
/// <param name="picture">A layer of a background's drawing.</param>
/// <param name="followShare">
/// Part of the camera's movement that the layer follows: 1 for the far distance, below 0 for things in front of the
/// fighters.
/// </param>
public class BackgroundLayer(Node picture, float followShare) : Component
{
    /// <summary>The width of a background's drawing, and a height that covers all of it.</summary>
    private const float TileWidth = 1720, TileHeight = 2000;

    /// <summary>Units by which copies overlap, so that there is no gap between them.</summary>
    private const float Overlap = 2;

    private float cameraX;

    /// <summary>To be called in fixed updates: the engine moves the layer smoothly between them.</summary>
    public void Follow(float cameraX)
    {
        this.cameraX = cameraX / Node.Parent!.Parent!.Scale;
        Node.X = this.cameraX * followShare;
    }

    protected override void OnCreate()
    {
        Node.Add(picture);
        picture.Width = TileWidth + Overlap;
        picture.Height = TileHeight;
        picture.Clip = true;
    }

    protected override void OnUpdate()
    {
        var tile = MathF.Round((cameraX - Node.X) / TileWidth);
        picture.X = tile * TileWidth;
        picture.ScaleX = tile % 2 == 0 ? 1 : -1;
    }

    /// <summary>Always the same, as the pictures report their own changes.</summary>
    protected override int GetLookHash(ref SKRect reach) => 0;

    protected override void OnDraw(Painter painter)
    {
        painter.DrawMirrored(picture, picture.X - TileWidth / 2);
        painter.DrawMirrored(picture, picture.X + TileWidth / 2);
    }
}
