namespace Engine.Bodies;

/// <summary>Moves its node along a level floor, in fixed steps and in the units of the node's parent.</summary>
public sealed class Body : Component
{
    private BodyKind kind;
    private float velocity;

    /// <summary>A change of kind brings the body to a stop.</summary>
    public BodyKind Kind
    {
        get => kind;
        set
        {
            if (kind == value) return;
            kind = value;
            velocity = 0;
        }
    }

    /// <summary>Units a second, to the right. A static body has none.</summary>
    public float Velocity
    {
        get => velocity;
        set => velocity = kind == BodyKind.Static ? 0 : value;
    }

    /// <summary>How much velocity the floor takes away each second. Who stops running slides on for a few units.</summary>
    public float Friction { get; set; } = 400;

    protected override void OnFixedUpdate()
    {
        if (velocity == 0) return;
        Node.X += velocity * Time.Delta;
        if (kind == BodyKind.Dynamic) velocity = MathF.CopySign(MathF.Max(0, MathF.Abs(velocity) - Friction * Time.Delta), velocity);
    }
}
