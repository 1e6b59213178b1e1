using Engine.Animation;

namespace Game;

/// <summary>
/// Shows a model, or whatever else hangs below "CameraContent", as a picture in a panel: it has its own size and is cut
/// off at the panel's edges.
/// </summary>
public class CameraImage : Component
{
    /// <summary>The drawing of a model to show; without one the widget shows what others put there.</summary>
    public string path = "";

    public float modelScale = 1;

    /// <summary>Half the height that is seen, in world units of 100.</summary>
    public float cameraSize = 1.51f;

    private Camera camera = null!;

    public Node cameraContent { get; private set; } = null!;

    /// <summary>The model.</summary>
    public Node? cameraItem { get; private set; }

    /// <summary>Replaces the model; an empty path removes it.</summary>
    public void setPrefab(string newPath, float scale = 1)
    {
        (path, modelScale) = (newPath, scale);
        cameraItem?.Destroy();
        cameraItem = null;
        if (path.Length == 0) return;
        cameraItem = new Node("CameraObject", cameraContent) { Scale = scale };
        cameraItem.Add(new Model { Drawing = path });
    }

    public void setCameraSize(float size)
    {
        cameraSize = camera.HalfHeight = size;
    }

    protected override void OnCreate()
    {
        cameraContent = Node.Child("CameraContent") ?? new Node("CameraContent", Node);
        camera = Node.GetOrAdd<Camera>();
        setCameraSize(cameraSize);
        // In a copy the model is there already.
        cameraItem = cameraContent.Child("CameraObject");
        if (path.Length > 0 && cameraItem == null) setPrefab(path, modelScale);
    }
}
