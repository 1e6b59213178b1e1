namespace Game;

/// <summary>Moves its node a little against the pointer, the more the nearer it is: the planes of a picture get depth.</summary>
public class Parallax : Component
{
    private const float Across = 26;
    private const float Up = 8;
    private const float Slowest = 8;

    private float x, y;

    /// <summary>From 0, which never moves, to 1 for what is right before the eye.</summary>
    public float depth;

    protected override void OnUpdate()
    {
        var screen = Scenes.Root;
        x = Follow(x, -Math.Clamp(Pointer.Position.X / screen.Width * 2, -1, 1) * Across * depth);
        y = Follow(y, -Math.Clamp(Pointer.Position.Y / screen.Height * 2, -1, 1) * Up * depth);
        // Large pictures are drawn much faster, and sharper, on whole units.
        (Node.Pose.X, Node.Pose.Y) = (MathF.Round(x), MathF.Round(y));
    }

    private static float Follow(float from, float to)
    {
        var way = to - from;
        var step = MathF.Max(MathF.Abs(way) * 5, Slowest) * Time.RealDelta;
        return MathF.Abs(way) <= step ? to : from + MathF.CopySign(step, way);
    }
}
