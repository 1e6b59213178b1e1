namespace Engine;

/// <summary>
/// There are more frames than fixed steps. What a step moves or scales is seen on its way there until the next step, or
/// it would stand still in every sixth frame.
/// </summary>
public sealed partial class Node
{
    private sealed class Start
    {
        public int Step;
        public float X, Y, ScaleX, ScaleY;
    }

    private Start? start;
    private int appeared;

    /// <summary>Whoever comes into view, or to another parent, is in its place at once, wherever this step goes on to put it.</summary>
    private void Appear() => (start, appeared) = (null, Time.FixedSteps);

    /// <summary>A change by game code. One that is made between the steps is seen at once.</summary>
    private void Move(ref float field, float value)
    {
        if (field == value) return;
        if (!Time.InFixedStep)
        {
            start?.Step = 0;
        }
        else if (start?.Step != Time.FixedSteps && appeared != Time.FixedSteps)
        {
            start ??= new Start();
            (start.Step, start.X, start.Y, start.ScaleX, start.ScaleY) = (Time.FixedSteps, x, y, scaleX, scaleY);
        }
        Change(ref field, value);
    }

    /// <summary>Takes the values back to where they are seen now. Returns whether that will change by itself.</summary>
    private bool Glide(ref float atX, ref float atY, ref float wide, ref float high)
    {
        if (start == null || start.Step != Time.FixedSteps) return false;
        var left = 1 - Time.StepShare;
        atX += (start.X - atX) * left;
        atY += (start.Y - atY) * left;
        // Who turns round does so at once.
        if (start.ScaleX * wide > 0) wide += (start.ScaleX - wide) * left;
        if (start.ScaleY * high > 0) high += (start.ScaleY - high) * left;
        return true;
    }
}
