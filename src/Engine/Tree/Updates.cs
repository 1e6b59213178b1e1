namespace Engine;

/// <summary>The shown components that have to be started or updated, in the order in which they appeared.</summary>
internal static class Updates
{
    private static readonly List<Component> Unstarted = [];
    private static readonly List<Component> Updated = [];

    public static void AddNew(Component component) => Unstarted.Add(component);

    public static void Add(Component component)
    {
        if (component.IsListed)
            return;
        component.IsListed = true;
        Updated.Add(component);
    }

    public static void Clear()
    {
        foreach (var component in Updated)
            component.IsListed = false;
        Updated.Clear();
        Unstarted.Clear();
    }

    /// <summary>Starts all new components before any is updated, so that they can rely on each other.</summary>
    public static void Start()
    {
        for (var i = 0; i < Unstarted.Count; i++)
            Unstarted[i].Start();
        Unstarted.Clear();
    }

    public static void RunFixed()
    {
        Start();
        for (var i = 0; i < Updated.Count; i++)
            if (Updated[i].IsWorking)
                Updated[i].FixedUpdate();
    }

    public static void RunFrame()
    {
        Start();
        var kept = 0;
        for (var i = 0; i < Updated.Count; i++)
        {
            var component = Updated[i];
            if (!component.IsWorking)
            {
                component.IsListed = false;
                continue;
            }
            component.Update();
            Updated[kept++] = component;
        }
        Updated.RemoveRange(kept, Updated.Count - kept);
    }
}
