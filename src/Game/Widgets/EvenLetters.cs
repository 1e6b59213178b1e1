using Engine.Text;

namespace Game;

/// <summary>Keeps a row of tabs in letters of one size: that of the longest name, if it has to shrink.</summary>
public class EvenLetters : Component
{
    private const float Gap = 6;

    private List<EvenLetters> row = [];
    private Label label = null!;
    private TextStyle style = new();
    private string text = "";
    private float room;

    /// <summary>The size at which this name would fit.</summary>
    private float fits;

    private Node Tab => Node.Parent!.Parent!;

    protected override void OnCreate()
    {
        label = Node.Get<Label>()!;
        style = label.Style;
        fits = style.Size;
    }

    protected override void OnStart() => row = Tab.Parent!.FindAllBelow<EvenLetters>();

    protected override void OnUpdate()
    {
        Fit();
        var size = fits;
        foreach (var other in row)
            if (other.Tab.Active) size = MathF.Min(size, other.fits);
        // A style is a record: made anew only for another size.
        if (label.Size != size) label.Size = size;
    }

    private void Fit()
    {
        var line = Node.Parent!;
        var width = line.Width;
        for (var i = 0; i < line.Children.Count; i++)
            if (line.Children[i] is { Active: true } other && other != Node) width -= other.Width + Gap;
        if (width <= 0 || (width == room && label.Text == text)) return;
        (room, text) = (width, label.Text);
        fits = TextLayout.Create(text, style, width, line.Height).FontSize;
    }
}
