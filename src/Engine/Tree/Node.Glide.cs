namespace Engine;

/// <summary>
/// Smooth movement. There are more frames than fixed steps, so a node that a step moves or scales would stand still in every
/// sixth frame. It is therefore drawn on its way to the new values until the next step.
/// </summary>
public sealed partial class Node
{
    /// <summary>The last fixed step that moved the node, and the one in which it appeared or changed its parent.</summary>
    private int moved, appeared;

    private float fromX, fromY, fromScaleX, fromScaleY;

    /// <summary>
    /// The node has appeared or changed its parent. Values set until the next fixed step are shown at once, without a
    /// transition.
    /// </summary>
    private void Appear() => (moved, appeared) = (0, Time.FixedSteps);

    /// <summary>Sets a value for game code. Between the fixed steps it is shown at once.</summary>
    private void Move(ref float field, ref float from, float value)
    {
        if (field == value) return;
        if (Time.InFixedStep && moved != Time.FixedSteps)
            (moved, fromX, fromY, fromScaleX, fromScaleY) = (Time.FixedSteps, x, y, scaleX, scaleY);
        if (!Time.InFixedStep || appeared == Time.FixedSteps) from = value;
        Change(ref field, value);
    }

    /// <summary>Changes the values to those to be drawn now. Returns true if they will go on changing.</summary>
    private bool Glide(ref float atX, ref float atY, ref float wide, ref float high)
    {
        if (moved == 0 || moved != Time.FixedSteps) return false;
        var left = 1 - Time.StepShare;
        atX += (fromX - atX) * left;
        atY += (fromY - atY) * left;
        // A change of sign mirrors the node, which happens at once.
        if (fromScaleX * wide > 0) wide += (fromScaleX - wide) * left;
        if (fromScaleY * high > 0) high += (fromScaleY - high) * left;
        return true;
    }
}
