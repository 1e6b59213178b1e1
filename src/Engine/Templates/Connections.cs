namespace Engine.Templates;

/// <summary>The connections in a layout, made once all its nodes exist: fields, references to nodes, and calls.</summary>
internal sealed class Connections
{
    private readonly List<Action> actions = [];

    public Node Root { get; set; } = null!;

    public void Connect()
    {
        foreach (var link in actions)
            link();
    }

    /// <summary>
    /// Sets a field to the node, or to the node's component of the field's type. The field belongs to the nearest component
    /// that has it, at or above the node.
    /// </summary>
    public void Bind(Node node, string field, ContentLine line) => actions.Add(() =>
    {
        var (owner, member) = FindOwner(node, field, line);
        if (owner == null)
            return;
        if (AsType(node, member!.ItemType) is { } value)
            member.SetOrAdd(owner, value);
        else
            line.LogOnce($"'{field}' needs a {member.ItemType.Name}, which this element doesn't have");
    });

    public void Bind(Node node, string field, Template template, ContentLine line) => actions.Add(() =>
    {
        var (owner, member) = FindOwner(node, field, line);
        if (owner == null)
            return;
        if (member!.ItemType == typeof(Template))
            member.SetOrAdd(owner, template);
        else
            line.LogOnce($"'{field}' is not a Template");
    });

    public void Set(Node node, object owner, Member member, string value, ContentLine line) => actions.Add(() =>
    {
        if (member.Type == typeof(Signal) || ValueTypeOf(member.Type) != null)
        {
            CallBinder.Connect(node, Root, member.Get(owner)!, value, line);
        }
        else if (FindNode(node, value) is not { } target)
        {
            line.LogOnce($"there is no node '{value}'");
        }
        else if (AsType(target, member.ItemType) is { } found)
        {
            member.SetOrAdd(owner, found);
        }
        else
        {
            line.LogOnce($"'{value}' has no {member.ItemType.Name}");
        }
    });

    /// <summary>The type of the value that a signal passes on; null if it has none, or for other types.</summary>
    internal static Type? ValueTypeOf(Type signal) =>
        signal.IsGenericType && signal.GetGenericTypeDefinition() == typeof(Signal<>) ? signal.GetGenericArguments()[0] : null;

    /// <summary>Searches near the node first: a layout may contain a piece, and so the names in it, several times.</summary>
    private Node? FindNode(Node from, string path) => from.Child(path) ?? from.Find(path) ?? Root.Child(path) ?? Root.Find(path);

    private (object? Owner, Member? Member) FindOwner(Node node, string field, ContentLine line)
    {
        for (var above = node; above != null; above = above == Root ? null : above.Parent)
            foreach (var component in above.Components)
                if (Member.Find(component.GetType(), field) is { } member)
                    return (component, member);
        line.LogOnce($"no component at or above this element has a field '{field}'");
        return (null, null);
    }

    internal static object? AsType(Node node, Type type) =>
        type == typeof(Node) ? node : node.Components.FirstOrDefault(type.IsInstanceOfType);
}
