namespace Engine;

public sealed partial class Node
{
    /// <summary>
    /// Copies the node with everything below it. The copy becomes the last child of <paramref name="parent"/>, by default of
    /// the original's parent, and keeps its local position. References within the tree lead to the copies, also in calls that a
    /// layout has written. Listeners added by code aren't copied.
    /// </summary>
    public Node Copy(Node? parent = null)
    {
        var copies = new CopyMap();
        var copy = CopyTree(copies);
        (parent ?? Parent)?.Add(copy);
        copies.CopyComponents();
        copy.CreateComponents();
        return copy;
    }

    private Node CopyTree(CopyMap copies)
    {
        var copy = (Node)MemberwiseClone();
        copy.Parent = null;
        copy.IsShown = false;
        copy.drawOrder = copy.sorted = null;
        copy.pose = null;
        copy.localChanged = true;
        copy.children = [];
        copy.components = [];
        copies.Add(this, copy);

        foreach (var component in components)
        {
            var componentCopy = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            copy.Attach(componentCopy);
            copies.Add(component, componentCopy);
        }
        foreach (var child in children)
            copy.Add(child.CopyTree(copies));
        return copy;
    }
}
