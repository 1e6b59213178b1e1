namespace Engine;

/// <summary>The children that an <see cref="Arranger"/> places, to be gone over without taking memory.</summary>
public struct PlacedChildren
{
    private readonly IReadOnlyList<Node> children;
    private int next;

    internal PlacedChildren(Node node) => children = node.Children;

    public Node Current { get; private set; } = null!;

    public readonly PlacedChildren GetEnumerator() => this;

    public bool MoveNext()
    {
        while (next < children.Count)
        {
            Current = children[next++];
            if (Current.Active && !Current.Free) return true;
        }
        return false;
    }
}
