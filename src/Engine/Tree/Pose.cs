namespace Engine;

/// <summary>
/// The changes that animations make to a node. They are added to the node's own values, or multiplied with them, when it is
/// drawn.
/// </summary>
public sealed class Pose
{
    private readonly Node node;
    private float x, y, rotation, scaleX = 1, scaleY = 1;
    private int order;

    internal Pose(Node node) => this.node = node;

    public float X { get => x; set => Set(ref x, value); }

    public float Y { get => y; set => Set(ref y, value); }

    public float Rotation { get => rotation; set => Set(ref rotation, value); }

    public float ScaleX { get => scaleX; set => Set(ref scaleX, value); }

    public float ScaleY { get => scaleY; set => Set(ref scaleY, value); }

    public float Opacity { get; set; } = 1;

    /// <summary>How much brighter the node and everything below it are, from 0 to 1.</summary>
    public float Light { get; set; }

    public int Order
    {
        get => order;
        set
        {
            if (order == value)
                return;
            order = value;
            node.OrderChanged();
        }
    }

    private void Set(ref float field, float value)
    {
        if (field == value)
            return;
        field = value;
        node.PoseChanged();
    }
}
