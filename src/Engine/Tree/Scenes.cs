using Engine.Templates;

namespace Engine;

/// <summary>The tree: one scene at a time, and what is kept across scenes.</summary>
public static class Scenes
{
    /// <summary>Every window shows at least so much: what fits into it fits everywhere.</summary>
    public const float LeastWidth = 960, LeastHeight = 720;

    private static Node current = new("Scene");

    static Scenes() => Build();

    /// <summary>Everything hangs here. As large as the window, see <see cref="Fit"/>.</summary>
    public static Node Root { get; private set; } = null!;

    /// <summary>Objects here survive a change of scene.</summary>
    public static Node Kept { get; private set; } = null!;

    public static Node Current => current;

    /// <summary>Whether the window is higher than wide, as half a screen is.</summary>
    public static bool Tall => Root.height > Root.width;

    /// <summary>Gives the tree a window's shape: 720 units high, its width by the window; in a narrow one 960 wide and higher.</summary>
    public static void Fit(float width, float height)
    {
        if (width <= 0 || height <= 0) return;
        var (across, down) = (MathF.Round(LeastHeight * width / height), LeastHeight);
        if (across < LeastWidth) (across, down) = (LeastWidth, MathF.Round(LeastWidth * height / width));
        var wasTall = Tall;
        if (Root.width != across) Root.Width = across;
        if (Root.height != down) Root.Height = down;
        if (Tall == wasTall) return;
        foreach (var look in Root.AllBelow<TallLook>()) look.Apply();
    }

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
