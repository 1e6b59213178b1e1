using System.Numerics;

namespace Engine;

/// <summary>
/// A component that gives the children of its node their places: a row, a column, a grid, a scroll view. Switched off,
/// it leaves them where they are.
/// </summary>
public abstract class Arranger : Component, IMeasured
{
    private float gap;
    private Sides padding;

    /// <summary>Between neighbours.</summary>
    public float Gap { get => gap; set => Set(ref gap, value); }

    public Sides Padding { get => padding; set => Set(ref padding, value); }

    /// <summary>Whether it places anybody at present.</summary>
    internal virtual bool Arranges => Enabled;

    /// <summary>The children that get a place: those that are active and not free.</summary>
    protected PlacedChildren Placed => new(Node);

    public abstract Vector2 Measure(float width);

    /// <summary>Places the children within the node's settled size.</summary>
    protected internal abstract void Arrange();

    protected override void OnEnable() => Node.MarkLayout();

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Node?.MarkLayout();
    }

    /// <summary>Puts a child's rectangle at a distance from the node's top left corner.</summary>
    protected void Put(Node child, float left, float top, float width, float height) =>
        child.SetRectangle(left - Node.PivotX * Node.width, (1 - Node.PivotY) * Node.height - top - height, width, height);
}
