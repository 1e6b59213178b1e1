namespace Engine;

/// <summary>The shown components that have to be started or updated, in the order in which they appeared.</summary>
internal static class Updates
{
    private static readonly List<Component> New = [];
    private static readonly List<Component> Working = [];

    public static void AddNew(Component component) => New.Add(component);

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
        New.Clear();
    }

    /// <summary>Starts all new components before any is updated, so that they can rely on each other.</summary>
    public static void Start()
    {
        for (var i = 0; i < New.Count; i++) New[i].Start();
        New.Clear();
    }

    public static void RunFixed()
    {
        Start();
        for (var i = 0; i < Working.Count; i++)
            if (Working[i].Working) Working[i].FixedUpdate();
    }

    public static void RunFrame()
    {
        Start();
        var kept = 0;
        for (var i = 0; i < Working.Count; i++)
        {
            var component = Working[i];
            if (!component.Working)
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
