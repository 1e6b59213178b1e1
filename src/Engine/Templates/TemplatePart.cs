namespace Engine.Templates;

/// <summary>An element of a layout, checked and prepared for creating nodes.</summary>
internal sealed class TemplatePart
{
    /// <summary>A value for a member of the node (owner -1) or of the component with this index.</summary>
    private readonly record struct Setting(int Owner, Member Member, object? Value, ContentLine Line);

    private readonly record struct Link(int Owner, Member? Member, string Value, ContentLine Line);

    /// <summary>
    /// The members that place a node on each axis: its distance from the middle of its parent, and those from the edges.
    /// </summary>
    private static readonly string[] Across = [nameof(Node.X), nameof(Node.Left), nameof(Node.Right)];
    private static readonly string[] Down = [nameof(Node.Y), nameof(Node.Top), nameof(Node.Bottom)];

    private readonly List<Type> components = [];
    private readonly List<Setting> settings = [];
    private readonly List<Setting> tallSettings = [];
    private readonly List<Link> links = [];
    private readonly List<TemplatePart> children = [];
    private readonly List<(string Field, Template Template, ContentLine Line)> templates = [];

    public TemplatePart(Element element)
    {
        if (element.Tag != "Node")
            AddComponent(element.Tag, element.Line);
        foreach (var attribute in element.Attributes)
        {
            if (attribute.Name != "with")
                continue;
            const StringSplitOptions options = StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries;
            foreach (var name in attribute.Value.Split(',', options))
                AddComponent(name, attribute.Line);
        }

        foreach (var attribute in element.Attributes)
            Read(attribute);

        foreach (var child in element.Children)
        {
            var field = child.Attributes.Find(a => a.Name == "template");
            if (field.Name == null)
            {
                children.Add(new TemplatePart(child));
            }
            else
            {
                child.Attributes.Remove(field);
                templates.Add((field.Value, new Template(field.Value, child), field.Line));
            }
        }
    }

    public Node Build(Connections connections)
    {
        var node = new Node();
        foreach (var type in components)
            node.Attach((Component)Activator.CreateInstance(type)!);

        foreach (var (owner, member, value, line) in settings)
        {
            ContentLine.Current = line;
            try
            {
                member.Set(Owner(node, owner), value);
            }
            catch (Exception error)
            {
                line.LogOnce($"'{member.Name}' can't be set: {(error.InnerException ?? error).Message}");
            }
            ContentLine.Current = null;
        }
        if (tallSettings.Count > 0)
            AddTallLook(node);

        foreach (var (owner, member, value, line) in links)
        {
            if (member == null)
                connections.Bind(node, value, line);
            else
                connections.Set(node, Owner(node, owner), member, value, line);
        }
        foreach (var (field, template, line) in templates)
            connections.Bind(node, field, template, line);
        foreach (var child in children)
            node.Add(child.Build(connections));
        return node;
    }

    private void AddTallLook(Node node)
    {
        var look = new TallLook();
        AddPosition(look, node, Across);
        AddPosition(look, node, Down);
        foreach (var (owner, member, value, _) in tallSettings)
        {
            var isPosition = owner < 0 && (Across.Contains(member.Name) || Down.Contains(member.Name));
            if (!isPosition)
                look.Add(Owner(node, owner), member, UsualValue(node, owner, member), value);
        }
        node.Attach(look);
        if (Scenes.IsTall)
            look.Apply();
    }

    /// <summary>A position from the middle and one from the edges exclude each other, so they are changed together.</summary>
    private void AddPosition(TallLook look, Node node, string[] names)
    {
        var tall = Array.ConvertAll(names, name => Find(tallSettings, owner: -1, name));
        if (Array.TrueForAll(tall, static setting => setting == null))
            return;

        var isFromMiddle = tall[0] != null;
        for (var i = 0; i < names.Length; i++)
        {
            var member = Member.Find(typeof(Node), names[i])!;
            var usual = member.Get(node);
            var unset = isFromMiddle ? null : usual;
            look.Add(node, member, usual, tall[i] is { } setting ? setting.Value : unset);
        }
    }

    private object? UsualValue(Node node, int owner, Member member)
    {
        if (Find(settings, owner, member.Name) is { } usual)
            return usual.Value;
        // The node returns its current size, not the one that was set. Without a setting, the content decides.
        var isSize = owner < 0 && member.Name is nameof(Node.Width) or nameof(Node.Height);
        return isSize ? float.NaN : member.Get(Owner(node, owner));
    }

    /// <summary>The last setting of a member, which counts; null if there is none.</summary>
    private static Setting? Find(List<Setting> settings, int owner, string member)
    {
        var index = settings.FindLastIndex(setting => setting.Owner == owner && setting.Member.Name == member);
        return index < 0 ? null : settings[index];
    }

    private static object Owner(Node node, int owner) => owner < 0 ? node : node.Components[owner];

    private void AddComponent(string name, ContentLine line)
    {
        if (ComponentTypes.Find(name) is { } type)
            components.Add(type);
        else
            line.LogOnce($"there is no component or kit piece '{name}'");
    }

    private void Read(Element.Attribute attribute)
    {
        var isTall = attribute.Name.StartsWith(TallLook.Prefix, StringComparison.Ordinal);
        if (isTall)
            attribute = attribute with { Name = attribute.Name[TallLook.Prefix.Length..] };
        var values = isTall ? tallSettings : settings;
        switch (attribute.Name)
        {
            case "with" or "template" when !isTall:
                break;
            case "bind" when !isTall:
                links.Add(new Link(Owner: -1, Member: null, attribute.Value, attribute.Line));
                break;
            case "inset":
                ReadInset(attribute, values);
                break;
            default:
                var (owner, member) = FindMember(attribute.Name);
                if (member != null)
                    ReadValue(attribute, owner, member, values);
                else
                    LogUnknown(attribute);
                break;
        }
    }

    private void LogUnknown(Element.Attribute attribute)
    {
        var searched = string.Join(", ", components.Select(static type => type.Name).Prepend("Node"));
        attribute.Line.LogOnce($"nothing here has a '{attribute.Name}' ({searched})");
    }

    private void ReadValue(Element.Attribute attribute, int owner, Member member, List<Setting> values)
    {
        if (!Values.CanRead(member.Type))
        {
            if (values == tallSettings)
                attribute.Line.LogOnce($"'{attribute.Name}' can't have another value in a tall window");
            else
                links.Add(new Link(owner, member, attribute.Value, attribute.Line));
            return;
        }

        ContentLine.Current = attribute.Line;
        try
        {
            values.Add(new Setting(owner, member, Values.Read(attribute.Value, member.Type), attribute.Line));
        }
        catch (FormatException error)
        {
            attribute.Line.LogOnce($"{attribute.Name}: {error.Message}");
        }
        ContentLine.Current = null;
    }

    /// <summary>Sets the distances from all four edges of the parent.</summary>
    private void ReadInset(Element.Attribute attribute, List<Setting> values)
    {
        try
        {
            var sides = Sides.Parse(attribute.Value);
            Add(nameof(Node.Left), sides.Left);
            Add(nameof(Node.Top), sides.Top);
            Add(nameof(Node.Right), sides.Right);
            Add(nameof(Node.Bottom), sides.Bottom);
        }
        catch (FormatException error)
        {
            attribute.Line.LogOnce($"inset: {error.Message}");
        }

        void Add(string edge, float distance) =>
            values.Add(new Setting(Owner: -1, Member.Find(typeof(Node), edge)!, new Length(distance), attribute.Line));
    }

    private (int Owner, Member? Member) FindMember(string name)
    {
        var dot = name.IndexOf('.');
        if (dot > 0)
        {
            var index = components.FindIndex(c => c.Name == name[..dot]);
            return index < 0 ? (-1, null) : (index, Member.Find(components[index], name[(dot + 1)..]));
        }
        if (Member.Find(typeof(Node), name) is { } own)
            return (-1, own);
        for (var i = 0; i < components.Count; i++)
            if (Member.Find(components[i], name) is { } member)
                return (i, member);
        return (-1, null);
    }
}
