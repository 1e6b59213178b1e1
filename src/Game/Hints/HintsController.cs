namespace Game;

/// <summary>
/// Shows toasts: short texts over everything, one below the other, each of which fades by itself. They speak of what the
/// player has just tapped, so they stand below it, or above it where there is no room.
/// </summary>
public class HintsController : Component
{
    /// <summary>From the upper edge, for what is not about anything on the screen.</summary>
    private const float UsualTop = 90;

    /// <summary>Between the toasts and what was tapped.</summary>
    private const float Distance = 14;

    /// <summary>For two toasts.</summary>
    private const float RoomNeeded = 130;

    public static HintsController? Instance { get; private set; }

    private Touchable? subject;

    /// <summary>The text as it is to be read. A text that is still on the screen is shown anew.</summary>
    public void show(string text)
    {
        foreach (var shown in Node.Children)
        {
            if (shown.Child<Label>("Text")?.Text != text) continue;
            shown.Destroy();
            break;
        }
        // Whoever has tapped something else since has read the older ones.
        if (Pointer.LastPressed != subject) Node.DestroyChildren();
        subject = Pointer.LastPressed;
        Place();
        if (Layouts.Find("Hints/Toast")?.Create(Node).Child<Label>("Text") is { } label) label.Text = text;
    }

    protected override void OnCreate() => Instance = this;

    private void Place()
    {
        var screen = Node.Parent!;
        (Node.Top, Node.Bottom) = (UsualTop, null);
        // What fills the screen is not what they speak of.
        if (Pointer.LastPressed is not { Node: { IsShown: true } tapped } || tapped.Height > screen.Height / 2) return;
        var (low, high) = Span(tapped);
        // Those beside it may be higher.
        var row = (tapped.FindAbove<Popup>()?.Node ?? tapped).FindAllBelow<Button>().Select(static button => button.Node)
            .Where(button => button.IsShown && button.Height <= 2 * tapped.Height).Select(Span).Where(other => other.Low < high && other.High > low).ToList();
        if (row.Count > 0) (low, high) = (row.Min(static button => button.Low), row.Max(static button => button.High));
        if (low > RoomNeeded) Node.Top = screen.Height - low + Distance;
        else (Node.Top, Node.Bottom) = (null, high + Distance);

        (float Low, float High) Span(Node node) => (Height(node, -node.PivotY), Height(node, 1 - node.PivotY));
        float Height(Node node, float share) => node.ToWorld(new(0, share * node.Height)).Y + screen.Height / 2;
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }
}
