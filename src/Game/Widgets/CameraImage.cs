using Engine.Animation;

namespace Game;

/// <summary>
/// Shows a model, or whatever else hangs on its layer, as a picture in a panel: it has its own size and is cut off at the
/// panel's edges.
/// </summary>
public class CameraImage : Component
{
    private const int Layers = 6;

    /// <summary>The drawing of a model to show; without one the widget shows what others put below "CameraContent".</summary>
    public string path = "";

    public string cameraLayer = "Hidden";

    public float modelScale = 1;

    /// <summary>Half the height that is seen, in world units of 100.</summary>
    public float cameraSize = 1.51f;

    /// <summary>Takes a layer of its own, where several of these share a screen.</summary>
    public bool multipleCamera;

    private View view = null!;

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
        cameraItem = new Node("CameraObject", cameraContent) { Layer = cameraLayer, Scale = scale };
        cameraItem.Add(new Model { Drawing = path });
    }

    public void setCameraSize(float size)
    {
        cameraSize = size;
        view.HalfHeight = size;
    }

    public void setLayerTo(string layerName)
    {
        cameraLayer = view.Shows = layerName;
        cameraContent.Layer = layerName;
    }

    /// <summary>One of six layers, by the widget's place among those of its screen.</summary>
    public void setAutoLayer()
    {
        if (Node.Above<Popup>() is { } screen)
            setLayerTo("Hidden" + (screen.Node.AllBelow<CameraImage>().IndexOf(this) % Layers + 1));
    }

    protected override void OnCreate()
    {
        cameraContent = Node.Child("CameraContent") ?? new Node("CameraContent", Node);
        view = Node.GetOrAdd<View>();
        view.Eye = cameraContent;
        setCameraSize(cameraSize);
        setLayerTo(cameraLayer);
        if (multipleCamera) setAutoLayer();
        // In a copy the model is there already.
        cameraItem = cameraContent.Child("CameraObject");
        if (path.Length > 0 && cameraItem == null) setPrefab(path, modelScale);
    }
}
