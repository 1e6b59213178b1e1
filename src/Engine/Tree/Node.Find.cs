namespace Engine;

public sealed partial class Node
{
    /// <summary>A child by its path ("Bg/HitText"), hidden ones included; the first in child order, or none.</summary>
    public Node? Child(ReadOnlySpan<char> path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in children)
        {
            if (!name.SequenceEqual(child.Name)) continue;
            if (slash < 0) return child;
            if (child.Child(path[(slash + 1)..]) is { } found) return found;
        }
        return null;
    }

    /// <summary>The first node of this name at any depth below, hidden ones included.</summary>
    public Node? Find(string name)
    {
        foreach (var child in children)
        {
            if (child.Name == name) return child;
            if (child.Find(name) is { } found) return found;
        }
        return null;
    }

    /// <summary>A component on the child at a path.</summary>
    public T? Child<T>(ReadOnlySpan<char> path) where T : class => Child(path)?.Get<T>();
}
