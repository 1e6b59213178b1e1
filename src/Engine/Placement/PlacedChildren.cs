namespace Engine;

/// <summary>Enumerates the children that an <see cref="Arranger"/> places, without allocating memory.</summary>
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
            if (Current.Active && !Current.Free)
                return true;
        }
        return false;
    }
}
