namespace Game;

/// <summary>Shows toasts: short texts over everything, one below the other, each of which fades by itself.</summary>
public class HintsController : Component
{
    public static HintsController? Instance { get; private set; }

    /// <summary>The text as it is to be read. A text that is still on the screen is shown anew.</summary>
    public void show(string text)
    {
        foreach (var shown in Node.Children)
        {
            if (shown.Child<Label>("Text")?.Text != text) continue;
            shown.Destroy();
            break;
        }
        if (Layouts.Find("Ui/Toast")?.Create(Node).Child<Label>("Text") is { } label) label.Text = text;
    }

    protected override void OnCreate() => Instance = this;

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }
}
