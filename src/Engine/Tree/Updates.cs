namespace Engine;

/// <summary>The shown components that wait for their start step or want updates, in the order in which they appeared.</summary>
internal static class Updates
{
    private static readonly List<Component> Working = [];

    public static void Add(Component component)
    {
        if (component.Listed) return;
        component.Listed = true;
        Working.Add(component);
    }

    public static void Clear()
    {
        foreach (var component in Working) component.Listed = false;
        Working.Clear();
    }

    public static void RunFixed()
    {
        for (var i = 0; i < Working.Count; i++)
            if (Working[i].Working && Working[i].Start()) Working[i].FixedUpdate();
    }

    public static void RunFrame()
    {
        var kept = 0;
        for (var i = 0; i < Working.Count; i++)
        {
            var component = Working[i];
            if (!component.Working || !component.Start())
            {
                component.Listed = false;
                continue;
            }
            component.Update();
            Working[kept++] = component;
        }
        Working.RemoveRange(kept, Working.Count - kept);
    }
}
