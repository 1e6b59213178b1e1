namespace Engine;

/// <summary>
/// Smooth movement. There are more frames than fixed steps, so a node that a step moves or scales would stand still in every
/// sixth frame. It is therefore drawn on its way to the new values until the next step.
/// </summary>
public sealed partial class Node
{
    /// <summary>The last fixed step that moved the node, and the one in which it appeared or changed its parent.</summary>
    private int movedInStep, appearedInStep;

    private float fromX, fromY, fromScaleX, fromScaleY;

    /// <summary>
    /// The node has appeared or changed its parent. Values set until the next fixed step are shown at once, without a
    /// transition.
    /// </summary>
    private void OnAppear() => (movedInStep, appearedInStep) = (0, Time.FixedSteps);

    /// <summary>Sets a value for game code. Between the fixed steps it is shown at once.</summary>
    private void SetSmoothly(ref float field, ref float from, float value)
    {
        if (field == value)
            return;

        if (Time.InFixedStep && movedInStep != Time.FixedSteps)
        {
            movedInStep = Time.FixedSteps;
            (fromX, fromY) = (x, y);
            (fromScaleX, fromScaleY) = (scaleX, scaleY);
        }
        if (!Time.InFixedStep || appearedInStep == Time.FixedSteps)
            from = value;
        Change(ref field, value);
    }

    /// <summary>Changes the values to those to be drawn now. Returns true if they will go on changing.</summary>
    private bool Interpolate(ref float atX, ref float atY, ref float atScaleX, ref float atScaleY)
    {
        if (movedInStep == 0 || movedInStep != Time.FixedSteps)
            return false;
        var remaining = 1 - Time.StepProgress;
        atX += (fromX - atX) * remaining;
        atY += (fromY - atY) * remaining;
        // A change of sign mirrors the node, which happens at once.
        if (fromScaleX * atScaleX > 0)
            atScaleX += (fromScaleX - atScaleX) * remaining;
        if (fromScaleY * atScaleY > 0)
            atScaleY += (fromScaleY - atScaleY) * remaining;
        return true;
    }
}
