namespace Engine;

public sealed partial class Node
{
    /// <summary>
    /// A copy of the node with everything below it, as the last child of a parent (by default its own). It keeps its
    /// local place. References within the copied tree lead to the copies, and so do the calls that a layout has
    /// written; listeners that code has added stay behind.
    /// </summary>
    public Node Copy(Node? parent = null)
    {
        var copies = new Copying();
        var copy = CopyTree(copies);
        (parent ?? Parent)?.Add(copy);
        copies.CopyComponents();
        copy.Begin();
        return copy;
    }

    private Node CopyTree(Copying copies)
    {
        var copy = (Node)MemberwiseClone();
        (copy.Parent, copy.Shown, copy.drawOrder, copy.sorted, copy.pose, copy.localChanged) = (null, false, null, null, null, true);
        (copy.children, copy.components) = ([], []);
        copies.Add(this, copy);
        foreach (var component in components)
        {
            var made = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            copy.Attach(made);
            copies.Add(component, made);
        }
        foreach (var child in children) copy.Add(child.CopyTree(copies));
        return copy;
    }
}
