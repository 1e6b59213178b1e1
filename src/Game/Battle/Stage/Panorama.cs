namespace Game;

/// <summary>A plane of a place, its child. It goes on for ever: beside the picture stands its mirror image, and so on.</summary>
public class Panorama : Component
{
    /// <summary>The width of a background's drawing.</summary>
    private const float Width = 1720;

    /// <summary>How much it goes along with the camera: 1 for what is far away, less than 0 for what is before the fighters.</summary>
    public float Share;

    private float eye;

    /// <summary>In a fixed step: between the steps it glides with all else that moves.</summary>
    public void Follow(float eye)
    {
        this.eye = eye / Node.Parent!.Parent!.Scale;
        Node.X = this.eye * Share;
    }

    protected override void OnUpdate()
    {
        if (Node.Children is not [var picture, ..]) return;
        var tile = MathF.Round((eye - Node.X) / Width);
        (picture.X, picture.ScaleX) = (tile * Width, tile % 2 == 0 ? 1 : -1);
    }

    protected override void OnDraw(Painter painter)
    {
        if (Node.Children is not [var picture, ..]) return;
        painter.DrawMirrored(picture, picture.X - Width / 2);
        painter.DrawMirrored(picture, picture.X + Width / 2);
    }
}
