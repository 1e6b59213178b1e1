using System.Numerics;

namespace Engine;

/// <summary>Sets a value from 0 to 1 by dragging a handle across the node.</summary>
public sealed class Slider : Touchable
{
    private float value;

    public Signal<float> Changed { get; } = new();

    /// <summary>Moves from the node's left edge to its right edge. It should have no width; its child is the knob.</summary>
    public Node? Handle { get; set; }

    /// <summary>Reaches from the left edge to the handle.</summary>
    public Node? Bar { get; set; }

    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (this.value == value) return;
            this.value = value;
            UpdateHandle();
            Changed.Invoke(value);
        }
    }

    protected internal override bool LetsScroll => false;

    protected override void OnCreate() => UpdateHandle();

    protected internal override void OnPress(Vector2 at) => SetFrom(at);

    protected internal override void OnDrag(Vector2 at, Vector2 by) => SetFrom(at);

    private void SetFrom(Vector2 at)
    {
        if (Node.Width > 0) Value = Node.FromWorld(at).X / Node.Width + Node.PivotX;
    }

    private void UpdateHandle()
    {
        if (Handle != null) (Handle.PivotX, Handle.Left) = (0.5f, new Length(value * 100, Percent: true));
        if (Bar != null) (Bar.Left, Bar.Right) = (0, new Length((1 - value) * 100, Percent: true));
    }
}
