namespace Game;

/// <summary>The parts of the scene that the screen framework works on.</summary>
public class PopupScenaData : Component
{
    public static PopupScenaData? Instance { get; private set; }

    /// <summary>Covers the scene while a screen loads.</summary>
    public LoadingScreenData? loaderScreen;

    /// <summary>Takes all input while it is active.</summary>
    public Node? loaderLock;

    /// <summary>One layer for each <see cref="PopupContainerType"/>, with its name.</summary>
    public List<Node> containers = [];

    /// <summary>The layer that the screen asks for, or else that of its group.</summary>
    public Node GetContainer(PopupContainerType type, PopupGroupType group)
    {
        var name = type == PopupContainerType.Default ? group.ToString() : type.ToString();
        return containers.Find(container => container.Name == name) ?? Node;
    }

    protected override void OnCreate() => Instance = this;

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }
}
