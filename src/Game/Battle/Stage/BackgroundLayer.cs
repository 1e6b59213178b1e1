using SkiaSharp;

namespace Game;

/// <summary>One plane of a place. It goes on for ever: beside the picture stands its mirror image, and so on.</summary>
/// <param name="picture">A plane of a background's drawing.</param>
/// <param name="followShare">How much it goes along with the camera: 1 for what is far away, less than 0 for what is before the fighters.</param>
public class BackgroundLayer(Node picture, float followShare) : Component
{
    /// <summary>The width of a background's drawing, and more than its height.</summary>
    private const float TileWidth = 1720, TileHeight = 2000;

    /// <summary>So that no gap is seen between two pictures.</summary>
    private const float Overlap = 2;

    private float cameraX;

    /// <summary>In a fixed step: between the steps it glides with all else that moves.</summary>
    public void Follow(float cameraX)
    {
        this.cameraX = cameraX / Node.Parent!.Parent!.Scale;
        Node.X = this.cameraX * followShare;
    }

    protected override void OnCreate()
    {
        Node.Add(picture);
        (picture.Width, picture.Height, picture.Clip) = (TileWidth + Overlap, TileHeight, true);
    }

    protected override void OnUpdate()
    {
        var tile = MathF.Round((cameraX - Node.X) / TileWidth);
        (picture.X, picture.ScaleX) = (tile * TileWidth, tile % 2 == 0 ? 1 : -1);
    }

    /// <summary>What is drawn twice tells for itself.</summary>
    protected override int Look(ref SKRect reach) => 0;

    protected override void OnDraw(Painter painter)
    {
        painter.DrawMirrored(picture, picture.X - TileWidth / 2);
        painter.DrawMirrored(picture, picture.X + TileWidth / 2);
    }
}
