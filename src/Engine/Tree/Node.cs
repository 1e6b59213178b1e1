using System.Numerics;

namespace Engine;

/// <summary>
/// One object of the tree: a place with a name, components and children. Sprites, models and interface are all
/// nodes and are drawn in tree order. Units: 720 high or a little more, y up, a node's origin at its pivot; 100 units = 1 world unit.
/// </summary>
public sealed partial class Node
{
    private List<Node> children = [];
    private List<Component> components = [];
    private bool active = true;

    public Node(string name = "", Node? parent = null)
    {
        Name = name;
        parent?.Add(this);
    }

    public string Name { get; set; }

    public Node? Parent { get; private set; }

    public IReadOnlyList<Node> Children => children;

    public IReadOnlyList<Component> Components => components;

    /// <summary>False once the node has been destroyed. Everything finds it gone from that moment on.</summary>
    public bool Exists { get; private set; } = true;

    /// <summary>The node's own switch.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || !Exists) return;
            active = value;
            Parent?.ChildrenChanged();
            UpdateShown(Parent?.Shown ?? IsRoot);
        }
    }

    /// <summary>Active, and so is everything above, up to the root of the tree.</summary>
    public bool Shown { get; private set; }

    /// <summary>True for the one node that the whole tree hangs on.</summary>
    internal bool IsRoot { get; init; }

    /// <summary>The place among the children of the same parent.</summary>
    public int Index
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent) return;
            parent.children.Remove(this);
            parent.children.Insert(Math.Clamp(value, 0, parent.children.Count), this);
            parent.ChildrenChanged();
        }
    }

    public void ToFront() => Index = int.MaxValue;

    /// <summary>Adds a node as the last child; it keeps its local place. What is made for a destroyed node is destroyed as well.</summary>
    public Node Add(Node child)
    {
        if (child == this || child.IsAbove(this)) throw new InvalidOperationException($"'{child.Name}' can't hang on its own child.");
        if (!Exists && child.Parent == null) child.Destroy();
        if (!Exists || !child.Exists) return child;
        child.Parent?.Drop(child);
        child.Parent = this;
        children.Add(child);
        ChildrenChanged();
        child.MarkLayout();
        child.Appear();
        child.UpdateShown(Shown);
        return child;
    }

    /// <summary>Hangs the node on another parent and keeps its place on the screen.</summary>
    public void MoveTo(Node parent)
    {
        var world = WorldMatrix;
        parent.Add(this);
        Matrix3x2.Invert(parent.WorldMatrix, out var inverse);
        SetLocal(world * inverse);
    }

    public bool IsAbove(Node node)
    {
        for (var above = node.Parent; above != null; above = above.Parent)
            if (above == this) return true;
        return false;
    }

    public void Destroy()
    {
        if (!Exists || IsRoot) return;
        Parent?.Drop(this);
        Parent = null;
        UpdateShown(false);
        EndLife();
    }

    public void DestroyChildren()
    {
        for (var i = children.Count - 1; i >= 0; i = Math.Min(i, children.Count) - 1) children[i].Destroy();
    }

    public override string ToString() => Parent is { IsRoot: false } ? $"{Parent}/{Name}" : Name;

    private void Drop(Node child)
    {
        children.Remove(child);
        ChildrenChanged();
    }

    private void EndLife()
    {
        Exists = false;
        for (var i = 0; i < components.Count; i++) components[i].EndLife();
        for (var i = 0; i < children.Count; i++) children[i].EndLife();
    }

    internal void ShowRoot() => Shown = true;

    /// <summary>Tells components that they are now seen or hidden; a call may change the tree under its hands.</summary>
    private void UpdateShown(bool parentShown)
    {
        var shown = parentShown && active && Exists;
        if (shown == Shown) return;
        Shown = shown;
        Appear();
        foreach (var component in new Everyone<Component>(components))
        {
            component.UpdateWorking();
            if (Shown != shown) return;
        }
        foreach (var child in new Everyone<Node>(children))
        {
            child.UpdateShown(shown);
            if (Shown != shown) return;
        }
    }

    /// <summary>Where the order of children is kept: those with a higher order, then nearer ones, are drawn later.</summary>
    private void ChildrenChanged()
    {
        drawOrder = null;
        MarkLayout();
    }
}
