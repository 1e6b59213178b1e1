namespace Engine.Bodies;

/// <summary>Moves its node along x, in fixed steps and in units of the node's parent.</summary>
public sealed class Body : Component
{
    private BodyKind kind;
    private float velocity;

    /// <summary>Changing it stops the body.</summary>
    public BodyKind Kind
    {
        get => kind;
        set
        {
            if (kind == value)
                return;
            kind = value;
            velocity = 0;
        }
    }

    /// <summary>Units per second to the right. Always 0 for a static body.</summary>
    public float Velocity
    {
        get => velocity;
        set => velocity = kind == BodyKind.Static ? 0 : value;
    }

    /// <summary>Velocity that a dynamic body loses each second, in units per second.</summary>
    public float Friction { get; set; } = 400;

    protected override void OnFixedUpdate()
    {
        if (velocity == 0)
            return;
        Node.X += velocity * Time.Delta;
        if (kind == BodyKind.Dynamic)
            velocity = MathF.CopySign(MathF.Max(0, MathF.Abs(velocity) - Friction * Time.Delta), velocity);
    }
}
