namespace Game;

/// <summary>What lives from the first use until a restart, whatever scene is shown.</summary>
public abstract class DontDestroyMono : Component
{
    protected static readonly Dictionary<Type, DontDestroyMono> monos = [];

    /// <summary>After this each of them is made anew at its next use, with nothing remembered.</summary>
    public static void DestroyAll()
    {
        var all = monos.Values.ToList();
        monos.Clear();
        foreach (var mono in all) mono.Node.Destroy();
    }
}

public abstract class DontDestroyMono<T> : DontDestroyMono where T : DontDestroyMono<T>, new()
{
    public static T Instance => Existing ?? new Node(typeof(T).FullName!, Scenes.Persistent).Add<T>();

    /// <summary>The instance if there is one now.</summary>
    protected static T? Existing => ((T?)monos.GetValueOrDefault(typeof(T))).IfExists();

    /// <summary>Comes first in every derived class, whose own creation may already ask for the instance.</summary>
    protected override void OnCreate()
    {
        if (Existing == null) monos[typeof(T)] = this;
        if (!Scenes.Persistent.IsAbove(Node)) Node.MoveTo(Scenes.Persistent);
    }
}
