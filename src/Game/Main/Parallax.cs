namespace Game;

/// <summary>Moves its node slightly against the pointer, so that the layers of a picture seem to have depth.</summary>
public class Parallax : Component
{
    // Units.
    private const float MaxShiftX = 26;
    private const float MaxShiftY = 8;

    /// <summary>Units per second.</summary>
    private const float MinSpeed = 8;

    private float x, y;

    /// <summary>From 0 for a distant layer, which never moves, to 1 for the nearest.</summary>
    public float depth;

    protected override void OnUpdate()
    {
        var screen = Scenes.Root;
        x = MoveTowards(x, -Math.Clamp(Pointer.Position.X / screen.Width * 2, -1, 1) * MaxShiftX * depth);
        y = MoveTowards(y, -Math.Clamp(Pointer.Position.Y / screen.Height * 2, -1, 1) * MaxShiftY * depth);
        // Large pictures are drawn much faster, and sharper, at whole units.
        (Node.Pose.X, Node.Pose.Y) = (MathF.Round(x), MathF.Round(y));
    }

    private static float MoveTowards(float from, float to)
    {
        var way = to - from;
        var step = MathF.Max(MathF.Abs(way) * 5, MinSpeed) * Time.RealDelta;
        return MathF.Abs(way) <= step ? to : from + MathF.CopySign(step, way);
    }
}
