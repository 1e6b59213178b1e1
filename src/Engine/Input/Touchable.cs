using System.Numerics;

namespace Engine;

/// <summary>A component that takes the pointer where its node is the topmost one. By itself it only keeps it from what lies below.</summary>
public class Touchable : Component
{
    /// <summary>How far outside the rectangle a touch still counts.</summary>
    public float Reach { get; set; }

    /// <summary>Whether a drag that starts here may be taken over by the scroll view around it.</summary>
    protected internal virtual bool LetsScroll => true;

    /// <summary>Pointer places are in units from the centre of the screen, y up.</summary>
    protected internal virtual void OnPress(Vector2 at) { }

    protected internal virtual void OnDrag(Vector2 at, Vector2 by) { }

    /// <summary>The pointer was let go; <paramref name="inside"/> if still on this component and not taken over by a scroll view.</summary>
    protected internal virtual void OnRelease(Vector2 at, bool inside) { }

    protected internal virtual void OnHover(bool over) { }

    internal bool Holds(Vector2 world)
    {
        var point = Node.FromWorld(world);
        var left = -Node.PivotX * Node.width - Reach;
        var bottom = -Node.PivotY * Node.height - Reach;
        return point.X >= left && point.Y >= bottom && point.X < left + Node.width + 2 * Reach && point.Y < bottom + Node.height + 2 * Reach;
    }
}
