namespace Engine.Bodies;

public enum BodyKind
{
    /// <summary>Keeps moving, but is slowed down by <see cref="Body.Friction"/>.</summary>
    Dynamic,

    /// <summary>Keeps its velocity.</summary>
    Kinematic,

    /// <summary>Doesn't move.</summary>
    Static,
}
