namespace Game;

/// <summary>Tells that a list goes on, where its last row ends so neatly that nobody would scroll.</summary>
public class MoreToSee : Component
{
    /// <summary>Less than this is only the room after the last row.</summary>
    private const float Margin = 16;

    private const float Edge = 4;

    private Scroll? list;

    public Node sign = null!;

    /// <summary>Brings up what comes next, with some of what was seen.</summary>
    public void GoOn()
    {
        var length = list!.Horizontal ? list.Node.Width : list.Node.Height;
        Run(steps => Misc.scrollTo(steps, list, Math.Min(list.End, list.Offset + length * 0.7f)));
    }

    protected override void OnCreate()
    {
        list = Node.FindBelow<Scroll>();
        if (list is { Horizontal: true }) sign.Right = Edge;
        else sign.Bottom = Edge;
    }

    protected override void OnUpdate() => sign.Active = list != null && list.End - list.Offset > Margin;
}
