namespace Engine.Animation;

/// <summary>What of a node a clip moves, always from where the node stands by itself.</summary>
internal enum Channel
{
    X,
    Y,

    /// <summary>Degrees, counter-clockwise.</summary>
    Turn,
    Scale,
    ScaleX,
    ScaleY,
    Opacity,

    /// <summary>The share of the distance that a strike has to cover, see <see cref="Strike"/>.</summary>
    Reach,

    /// <summary>Shows the node (1) or hides it (0).</summary>
    Shown,
}
