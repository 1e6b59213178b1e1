namespace Engine.Animation;

/// <summary>
/// The properties of a node that a clip can animate. Except for <see cref="Shown"/>, the values are added to the node's own, or
/// multiplied with them.
/// </summary>
internal enum Channel
{
    X,
    Y,

    /// <summary>Degrees, counter-clockwise.</summary>
    Turn,
    Scale,
    ScaleX,
    ScaleY,

    /// <summary>
    /// Factor on the height of an eye. Nearly closed eyes are hidden, which shows the closed ones drawn behind them.
    /// </summary>
    Open,
    Opacity,

    /// <summary>Moves the node by this share of <see cref="Strike.Reach"/>.</summary>
    Reach,

    /// <summary>Above 0 the node is drawn over its siblings, below 0 under them.</summary>
    Order,

    /// <summary>Shows the node from 0.5 on, hides it below.</summary>
    Shown,
}
