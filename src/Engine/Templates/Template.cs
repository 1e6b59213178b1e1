using Engine.Templates;

namespace Engine;

/// <summary>A layout, or a marked part of one, from which nodes are made.</summary>
public sealed class Template
{
    private readonly TemplatePart part;

    internal Template(string name, Element element)
    {
        Name = name;
        part = new TemplatePart(element);
    }

    public string Name { get; }

    /// <summary>
    /// Makes the nodes under their parent, sets and binds everything that the layout says, and then runs the
    /// components' creation steps from the top down.
    /// </summary>
    public Node Create(Node? parent = null)
    {
        var links = new Links();
        var root = part.Build(links);
        links.Root = root;
        if (root.Name.Length == 0) root.Name = Name[(Name.LastIndexOf('/') + 1)..];
        parent?.Add(root);
        links.Connect();
        root.Begin();
        return root;
    }

    /// <summary>Makes the nodes and returns the component that the layout stands for.</summary>
    public T? Create<T>(Node? parent = null) where T : class
    {
        var node = Create(parent);
        if (node.Below<T>() is { } component) return component;
        Log.Error($"the layout '{Name}' has no {typeof(T).Name}");
        return null;
    }
}
