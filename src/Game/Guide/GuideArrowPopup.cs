namespace Game;

/// <summary>
/// Darkens everything but one button. What is seen above the dark is a copy of it, which does what the real one does; the
/// real one stays where it is.
/// </summary>
public class GuideArrowPopup : Popup
{
    /// <summary>The dark, which is a button itself.</summary>
    public Button backgroundArrow = null!;

    private Node? target;
    private Node? copy;
    private (Node Real, Node Copy)[] parts = [];

    /// <summary>Puts the guide's hand on something that is to be tapped.</summary>
    /// <param name="pointer">Where it comes from: "RightTop".</param>
    public static Node? CreateHand(Node parent, string pointer)
    {
        var hand = Layouts.Find("Guide/Hand_" + pointer)?.Create(parent);
        hand?.Name = "Arrow";
        return hand;
    }

    public override void OnLoad()
    {
        backgroundArrow.Click.Add(() => HintsController.Instance?.show(JsonLocalization.Localize("Intro.Hint")));
        CompleteLoad();
    }

    public override void OnShow()
    {
        if (copy == null) OnUpdateData();
    }

    public override void OnUpdateData()
    {
        if (popupData?.Get<GuideArrowOpenData>() is { } data) ShowArrow(data.target, data.pointer);
    }

    public void ShowArrow(Node newTarget, string pointer)
    {
        copy?.Destroy();
        target = newTarget;
        if (!target.IsShown || target.FindBelow<Button>() is not { } button)
        {
            Complete();
            return;
        }
        copy = target.Copy(backgroundArrow.Node);
        copy.Name = "GuideButton";
        parts = [.. Pair(target, copy)];
        (copy.Left, copy.Right, copy.Top, copy.Bottom) = (null, null, null, null);
        var shown = copy.FindBelow<Button>()!;
        shown.Click.ReplaceAll(() =>
        {
            Complete();
            button.Click.Invoke();
        });
        CreateHand(shown.Node, pointer);
        Follow();
    }

    /// <summary>Ends the step.</summary>
    public void Complete() => GuideController.Instance?.EndArrow(this);

    protected override void OnUpdate()
    {
        if (copy == null) return;
        if (target is { IsShown: true }) Follow();
        else Complete();
    }

    private static IEnumerable<(Node, Node)> Pair(Node real, Node copy) =>
        real.Children.Zip(copy.Children).SelectMany(static pair => Pair(pair.First, pair.Second).Prepend(pair));

    /// <summary>The real button may still move: its dialog grows in, or the window changes its shape. A countdown on it goes on.</summary>
    private void Follow()
    {
        var (from, to) = (target!, copy!);
        if (to.Width != from.Width) to.Width = from.Width;
        if (to.Height != from.Height) to.Height = from.Height;
        if (to.WorldPosition != from.WorldPosition) to.WorldPosition = from.WorldPosition;
        to.Scale = from.WorldMatrix.M22 / backgroundArrow.Node.WorldMatrix.M22;
        foreach (var (real, shown) in parts)
        {
            shown.Active = real.Active;
            if (real.Get<Label>() is { } text) shown.Get<Label>()?.Text = text.Text;
        }
    }
}

public class GuideArrowOpenData(Node target, string pointer) : OpenDataPopup
{
    /// <summary>The button that the player is to press.</summary>
    public Node target = target;

    /// <summary>Where the hand comes from: "RightBottom".</summary>
    public string pointer = pointer;
}
