namespace Engine;

/// <summary>
/// Updates sizes and positions: once a frame, and whenever one is read while a change is pending, so that values read are always
/// up to date. Only changed branches are visited.
/// </summary>
internal static class LayoutPass
{
    private static bool running;

    internal static bool Pending { get; set; }

    public static void Update()
    {
        if (Pending && !running)
            Run();
    }

    /// <summary>Updates a node before its values are read. The usual pass leaves out hidden nodes.</summary>
    public static void Update(Node node)
    {
        Update();
        if (node.IsShown || running)
            return;
        running = true;
        try
        {
            node.ArrangeHidden();
        }
        finally
        {
            running = false;
        }
    }

    private static void Run()
    {
        running = true;
        try
        {
            // Components that react to their new size may cause another round. Three are enough.
            for (var round = 0; round < 3 && Pending; round++)
            {
                Pending = false;
                Scenes.Root.ArrangeChanged();
            }
        }
        finally
        {
            running = false;
            Pending = false;
        }
    }
}
