using Engine.Animation;
using SkiaSharp;

namespace Game;

/// <summary>Keeps the figure within its room on a screen, whatever it wears.</summary>
public partial class Character
{
    /// <summary>What the figure covers of its parent, y up. Null after it has been dressed anew.</summary>
    private SKRect? measuredArea;

    /// <summary>
    /// Shrinks the figure and moves it aside, so that nothing of it and its pet sticks out of the room. It stands in the middle
    /// unless it needs more room on one side.
    /// </summary>
    /// <param name="place">What is scaled and moved: the figure's parent, or the node around it and the pedestal.</param>
    /// <param name="width">Width of the room. Its middle is the place's x 0.</param>
    /// <param name="height">Height of the room above the ground.</param>
    /// <param name="jumpHeight">How much higher than at rest the figure reaches when it moves, in its own units.</param>
    public void Fit(Node place, float width, float height, float jumpHeight = 0)
    {
        if (parent is not { Exists: true }) return;
        // The glow of a magic weapon may stick out.
        var taken = measuredArea ??= Model.MeasureAtRest(parent, "magic_slot");
        if (taken.IsEmpty) return;
        place.Scale = MathF.Min(1, MathF.Min(width / taken.Width, height / (taken.Bottom + jumpHeight)));
        place.X = MathF.Max(-width / 2 - taken.Left * place.Scale, MathF.Min(0, width / 2 - taken.Right * place.Scale));
    }
}
