namespace Engine;

/// <summary>
/// Brings sizes and places up to date. It runs once a frame and whenever somebody reads a size or place while a
/// change is pending, so that what is read is always right. Only changed branches are visited.
/// </summary>
internal static class LayoutPass
{
    private static bool running;

    internal static bool Pending { get; set; }

    public static void Settle()
    {
        if (Pending && !running) Run();
    }

    /// <summary>Before something of a node is read: what is hidden is left out of the pass until then.</summary>
    public static void Settle(Node node)
    {
        Settle();
        if (node.Shown || running) return;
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
            // A component that reacts to its new size may ask for another round; two are plenty.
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
