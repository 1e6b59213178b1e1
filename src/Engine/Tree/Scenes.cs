namespace Engine;

/// <summary>The tree: one scene at a time, and what is kept across scenes.</summary>
public static class Scenes
{
    private static Node current = new("Scene");

    static Scenes() => Build();

    /// <summary>Everything hangs here. As large as the window: 720 units high, its width by the window's shape.</summary>
    public static Node Root { get; private set; } = null!;

    /// <summary>Objects here survive a change of scene.</summary>
    public static Node Kept { get; private set; } = null!;

    public static Node Current => current;

    /// <summary>Builds a scene by its name; the game sets it to its layouts.</summary>
    public static Func<string, Node?> Builder { get; set; } = static _ => null;

    /// <summary>
    /// Replaces the scene in the next frame, even if the object that asked for it is gone by then.
    /// The task ends when the new scene stands.
    /// </summary>
    public static async Task Load(string name)
    {
        await Wait.NextFrame();
        current.Destroy();
        current = new Node(name, Root);
        current.Fill();
        current.Index = 0;
        if (Builder(name) is { } scene) current.Add(scene);
    }

    /// <summary>The first node of this name anywhere, hidden ones included.</summary>
    public static Node? Find(string name) => Root.Find(name);

    /// <summary>The first component of the type anywhere, hidden ones included.</summary>
    public static T? Find<T>() where T : class => Root.Below<T>();

    internal static void Build()
    {
        Root = new Node("Root") { IsRoot = true, Width = 1280, Height = 720 };
        Root.ShowRoot();
        current = new Node("Scene", Root);
        current.Fill();
        Kept = new Node("Kept", Root);
        Kept.Fill();
    }
}
