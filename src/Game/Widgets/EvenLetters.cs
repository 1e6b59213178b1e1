using Engine.Text;

namespace Game;

/// <summary>Keeps a row of tabs in letters of one size: that of the longest name, if it has to shrink.</summary>
public class EvenLetters : Component
{
    private const float Gap = 6;

    private Label label = null!;
    private TextStyle style = new();
    private string text = "";
    private float room;

    /// <summary>The size at which this name would fit.</summary>
    private float fits;

    protected override void OnCreate()
    {
        label = Node.Get<Label>()!;
        style = label.Style;
        fits = style.Size;
    }

    protected override void OnUpdate()
    {
        Fit();
        var size = fits;
        var tabs = Node.Parent!.Parent!.Parent!.Children;
        for (var i = 0; i < tabs.Count; i++)
            if (tabs[i].Active && tabs[i].Below<EvenLetters>() is { } other) size = MathF.Min(size, other.fits);
        label.Size = size;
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
