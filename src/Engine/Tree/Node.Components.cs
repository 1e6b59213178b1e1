namespace Engine;

public sealed partial class Node
{
    /// <summary>Adds a component and calls its OnCreate.</summary>
    public T Add<T>() where T : Component, new() => Add(new T());

    public T Add<T>(T component) where T : Component
    {
        Attach(component);
        component.Create();
        return component;
    }

    /// <summary>This node's first component of the type; null if there is none.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found)
                return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component of the type on this node or below it, also on hidden nodes.</summary>
    public T? FindBelow<T>() where T : class
    {
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
            if (child.FindBelow<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>All components of the type on this node and below it, also on hidden nodes, in tree order.</summary>
    public List<T> FindAllBelow<T>() where T : class
    {
        var found = new List<T>();
        Collect(found);
        return found;
    }

    /// <summary>The nearest component of the type on this node or above it.</summary>
    public T? FindAbove<T>() where T : class
    {
        for (var node = this; node != null; node = node.Parent)
            if (node.Get<T>() is { } found)
                return found;
        return null;
    }

    internal void Attach(Component component)
    {
        component.Node = this;
        components.Add(component);
        if (!Exists)
            component.EndLife();
    }

    /// <summary>Calls OnCreate on the components from the top down, once the whole tree exists.</summary>
    internal void CreateComponents()
    {
        foreach (var component in new ChangingList<Component>(components))
            component.Create();
        foreach (var child in new ChangingList<Node>(children))
            child.CreateComponents();
    }

    internal void Detach(Component component) => components.Remove(component);

    private void Collect<T>(List<T> found) where T : class
    {
        foreach (var component in components)
            if (component is T match)
                found.Add(match);
        foreach (var child in children)
            child.Collect(found);
    }
}
