namespace Engine;

/// <summary>
/// There are more frames than fixed steps. What a step moves or scales is seen on its way there until the next step, or
/// it would stand still in every sixth frame.
/// </summary>
public sealed partial class Node
{
    /// <summary>The last fixed steps in which the node was moved, and came into view.</summary>
    private int moved, appeared;

    private float fromX, fromY, fromScaleX, fromScaleY;

    /// <summary>Whoever comes into view, or to another parent, is in its place at once, wherever this step goes on to put it.</summary>
    private void Appear() => (moved, appeared) = (0, Time.FixedSteps);

    /// <summary>A change by game code. One that is made between the steps is seen at once.</summary>
    private void Move(ref float field, ref float from, float value)
    {
        if (field == value) return;
        if (Time.InFixedStep && moved != Time.FixedSteps)
            (moved, fromX, fromY, fromScaleX, fromScaleY) = (Time.FixedSteps, x, y, scaleX, scaleY);
        if (!Time.InFixedStep || appeared == Time.FixedSteps) from = value;
        Change(ref field, value);
    }

    /// <summary>Takes the values back to where they are seen now. Returns whether that will change by itself.</summary>
    private bool Glide(ref float atX, ref float atY, ref float wide, ref float high)
    {
        if (moved == 0 || moved != Time.FixedSteps) return false;
        var left = 1 - Time.StepShare;
        atX += (fromX - atX) * left;
        atY += (fromY - atY) * left;
        // Who turns round does so at once.
        if (fromScaleX * wide > 0) wide += (fromScaleX - wide) * left;
        if (fromScaleY * high > 0) high += (fromScaleY - high) * left;
        return true;
    }
}
