using System.Numerics;

namespace Engine;

/// <summary>How fast things move on the screen, which decides how many frames are worth their drawing.</summary>
public sealed partial class Painter
{
    /// <summary>What is near a node's origin turns with it: a limb, whose node has no size of its own.</summary>
    private const float LeastReach = 50;

    /// <summary>To become fully visible is as much of a change as to move by so many pixels.</summary>
    private const float Appearance = 20;

    private bool isWatching;

    /// <summary>Of the fastest node in the last frame, in pixels a second.</summary>
    public float Speed { get; private set; }

    /// <summary>For what moves within its node.</summary>
    /// <param name="speed">In units of the node above which it moves, a second.</param>
    internal void Moves(float speed)
    {
        if (isWatching) Speed = MathF.Max(Speed, speed * pixelsPerUnit);
    }

    private void Watch(Node node, in Matrix3x2 place, float opacity)
    {
        ref var last = ref node.Drawn;
        var change = place - last.Place;
        var turned = MathF.Max(MathF.Abs(change.M11) + MathF.Abs(change.M12), MathF.Abs(change.M21) + MathF.Abs(change.M22));
        var moved = MathF.Max(MathF.Abs(change.M31), MathF.Abs(change.M32))
            + turned * MathF.Max(LeastReach, MathF.Max(node.width, node.height) / 2)
            + MathF.Abs(opacity - last.Opacity) * Appearance;
        last = (place, opacity);
        if (moved > 0) Speed = MathF.Max(Speed, moved / MathF.Max(Time.RealDelta, 1e-3f));
    }
}
