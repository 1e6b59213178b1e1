using System.Numerics;

namespace Engine;

/// <summary>
/// A camera's picture in the node's rectangle: all that hangs on a named layer, wherever it stands in the tree.
/// What is on another layer than "Default" is seen through views only.
/// </summary>
public sealed class View : Component
{
    /// <summary>The layer that is shown; none shows nothing.</summary>
    public string Shows { get; set; } = "";

    /// <summary>What the camera looks at; the centre of the tree if there is none.</summary>
    public Node? Eye { get; set; }

    /// <summary>Half the height of what the camera sees, in world units of 100.</summary>
    public float HalfHeight { get; set; } = 3.6f;

    protected internal override void OnDraw(Painter painter)
    {
        if (Shows.Length == 0 || Node.height <= 0) return;
        painter.DrawLayer(Shows, Eye.IfExists()?.WorldPosition ?? Vector2.Zero, HalfHeight * 200);
    }
}
