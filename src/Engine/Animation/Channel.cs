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

    /// <summary>How far eyes are open, as a share of their height. Those that are all but shut aren't seen: closed ones are drawn behind them.</summary>
    Open,
    Opacity,

    /// <summary>The share of the distance that a strike has to cover, see <see cref="Strike"/>.</summary>
    Reach,

    /// <summary>Above 0 it is drawn over the parts beside it, below 0 under them.</summary>
    Order,

    /// <summary>Shows the node (1) or hides it (0).</summary>
    Shown,
}
