namespace Engine.Bodies;

public enum BodyKind
{
    /// <summary>Slides on by itself and is slowed down by the floor.</summary>
    Dynamic,

    /// <summary>Keeps the velocity that it is given.</summary>
    Kinematic,

    /// <summary>Stands still.</summary>
    Static,
}
