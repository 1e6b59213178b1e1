using System.Numerics;

namespace Engine;

/// <summary>
/// Measures how fast things move on the screen, on which the frame rate depends (see <see cref="FramePace"/>).
/// </summary>
public sealed partial class Painter
{
    /// <summary>
    /// Smallest distance from the origin, in units, at which rotation is measured: the node of a limb has no size of its own.
    /// </summary>
    private const float MinRadius = 50;

    /// <summary>Becoming fully visible counts as a movement by this many pixels.</summary>
    private const float FadePixels = 20;

    private bool isMeasuring;

    /// <summary>Speed of the fastest node in the last frame, in pixels per second.</summary>
    public float Speed { get; private set; }

    /// <summary>Reports movement inside a node, such as that of particles.</summary>
    /// <param name="speed">In units per second.</param>
    internal void ReportSpeed(float speed)
    {
        if (isMeasuring)
            Speed = MathF.Max(Speed, speed * pixelsPerUnit);
    }

    private void MeasureSpeed(Node node, in Matrix3x2 matrix, float opacity)
    {
        ref var last = ref node.LastDrawn;
        var change = matrix - last.Matrix;
        var turned = MathF.Max(MathF.Abs(change.M11) + MathF.Abs(change.M12), MathF.Abs(change.M21) + MathF.Abs(change.M22));
        var moved = MathF.Max(MathF.Abs(change.M31), MathF.Abs(change.M32))
            + turned * MathF.Max(MinRadius, MathF.Max(node.width, node.height) / 2)
            + MathF.Abs(opacity - last.Opacity) * FadePixels;
        last = (matrix, opacity);
        if (moved > 0)
            Speed = MathF.Max(Speed, moved / MathF.Max(Time.RealDelta, 1e-3f));
    }
}
