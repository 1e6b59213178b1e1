namespace Engine;

public sealed partial class Node
{
    /// <summary>
    /// Finds a child by its path, such as "Bg/HitText", also if it is hidden. Of several the first one is returned, or null if
    /// there is none.
    /// </summary>
    public Node? Child(ReadOnlySpan<char> path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in children)
        {
            if (!name.SequenceEqual(child.Name))
                continue;
            if (slash < 0)
                return child;
            if (child.Child(path[(slash + 1)..]) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The first node of this name anywhere below, also if it is hidden.</summary>
    public Node? Find(string name)
    {
        foreach (var child in children)
        {
            if (child.Name == name)
                return child;
            if (child.Find(name) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The component of the type on the child with this path.</summary>
    public T? Child<T>(ReadOnlySpan<char> path) where T : class => Child(path)?.Get<T>();
}
