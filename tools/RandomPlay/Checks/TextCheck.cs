using System.Numerics;
using Engine;
using SkiaSharp;

namespace RandomPlay;

/// <summary>
/// Finds texts that are cut off, partly hidden, or drawn over each other. For this, the screen is drawn with each text in a
/// colour of its own, and again with the opposite colours, so that no background can be taken for a text.
/// </summary>
internal sealed class TextCheck
{
    /// <summary>A text is partly hidden if less of it is visible. If next to nothing is, it is hidden on purpose.</summary>
    private const float MinVisible = 0.8f, MinShown = 0.05f;

    /// <summary>Pixels that two texts may share.</summary>
    private const int MaxOverlap = 12;

    /// <summary>Units at the ends of a list in which its content fades.</summary>
    private const float FadingEdge = 34;

    /// <summary>How much rays of light and the like may change a colour.</summary>
    private const int MaxLight = 30;

    /// <summary>Very different ones follow each other, as neighbouring texts are the likeliest to overlap.</summary>
    private static readonly SKColor[] Colors =
    [
        .. from number in Enumerable.Range(0, 7 * 7 * 7)
           let mixed = 100 * number % (7 * 7 * 7)
           select new SKColor((byte)(36 * (mixed / 49)), (byte)(36 * (mixed / 7 % 7)), (byte)(36 * (mixed % 7))),
    ];

    private static readonly SKColor[] OppositeColors = Array.ConvertAll(
        Colors, static color => new SKColor((byte)(216 - color.Red), (byte)(216 - color.Green), (byte)(216 - color.Blue)));

    private readonly List<Label> labels;
    private readonly SKColor[] screen, oppositeScreen;

    private TextCheck(List<Label> labels)
    {
        this.labels = labels;
        screen = Draw(Colors);
        oppositeScreen = Draw(OppositeColors);
    }

    public static IEnumerable<Finding> FindFlaws()
    {
        // Toasts, tooltips and the guide's finger cover other texts for a moment.
        if (Scenes.Find<HintController>()?.Node.FindBelow<Label>() != null || PlayedGame.VisibleScreens.Contains("GUIDE"))
            return [];
        // What is drawn before a dialog or an open list isn't read now. These keep all taps to themselves, also in the corner.
        var cover = Pointer.Find(new Vector2(1 - Scenes.Root.Width, 1 - Scenes.Root.Height) / 2);
        var readable = Scenes.Root.FindAllBelow<Component>()
            .SkipWhile(component => cover != null && component != cover)
            .OfType<Label>().Where(IsReadable).Take(Colors.Length);
        var check = new TextCheck([.. readable]);
        return Enumerable.Range(0, check.labels.Count).SelectMany(check.FindFlaws);
    }

    private IEnumerable<Finding> FindFlaws(int index)
    {
        var label = labels[index];
        var (name, text) = (StepRunner.NameOf(label.Node), label.Text.ReplaceLineEndings(" "));
        if (label.Layout.Lines is [.., var end] && end.EndsWith('…') && !text.EndsWith('…'))
            yield return new("text is cut off", name, text);

        var pixels = FindPixels(label).ToList();
        var visible = pixels.Count(pixel => Shows(pixel, index, MaxLight)) / (float)Math.Max(1, pixels.Count);
        if (visible < MinShown)
            yield break;
        // Other things may lie over a list, such as the player's own row.
        var list = label.Node.FindAbove<Scroll>();
        if (visible < MinVisible && list == null)
            yield return new("text is partly hidden", name, text);
        for (var other = 0; other < labels.Count; other++)
            if (other != index && labels[other].Node.FindAbove<Scroll>() == list
                && pixels.Count(pixel => Shows(pixel, other, tolerance: 2)) > MaxOverlap)
                yield return new("texts overlap", name, $"{text} / {labels[other].Text}");
    }

    /// <summary>Whether the screen shows this label's colour at this pixel, which is -1 outside the window.</summary>
    private bool Shows(int pixel, int label, int tolerance)
    {
        return pixel >= 0 && IsNear(screen[pixel], Colors[label]) && IsNear(oppositeScreen[pixel], OppositeColors[label]);

        bool IsNear(SKColor one, SKColor other) => Math.Abs(one.Red - other.Red) <= tolerance
            && Math.Abs(one.Green - other.Green) <= tolerance
            && Math.Abs(one.Blue - other.Blue) <= tolerance;
    }

    /// <summary>The indexes of the pixels that the label's letters take if nothing hides them.</summary>
    private static IEnumerable<int> FindPixels(Label label)
    {
        var (width, height) = ((int)Scenes.Root.Width, (int)Scenes.Root.Height);
        var area = AreaOf(label.Node);
        var (left, top) = ((int)MathF.Floor(area.Left), (int)MathF.Floor(area.Top));
        using var letters = new SKBitmap((int)area.Width + 2, (int)area.Height + 2);
        using (var canvas = new SKCanvas(letters))
        {
            canvas.Translate(area.Left - left, area.Top - top);
            canvas.Scale(area.Width / label.Node.Width);
            label.Layout.Draw(canvas, 0, 0);
        }
        var pixels = letters.Pixels;
        for (var i = 0; i < pixels.Length; i++)
        {
            var (x, y) = (left + i % letters.Width, top + i / letters.Width);
            if (pixels[i].Alpha == 255)
                yield return x >= 0 && y >= 0 && x < width && y < height ? y * width + x : -1;
        }
    }

    private SKColor[] Draw(SKColor[] colors)
    {
        var styles = labels.ConvertAll(static label => label.Style);
        foreach (var (label, color) in labels.Zip(colors))
            label.Style = label.Style with { Color = color, Outline = color };
        LayoutPass.Update();
        var pixels = ScreenPixels.Draw();
        foreach (var (label, style) in labels.Zip(styles))
            label.Style = style;
        return pixels;
    }

    /// <summary>False for texts that the player isn't meant to read now, such as those at the edge of a list.</summary>
    private static bool IsReadable(Label label)
    {
        var node = label.Node;
        var isUpright = node.WorldMatrix is { M11: > 0, M12: 0 };
        // Long names of players may be cut off. Their labels are the only ones without tags.
        if (!node.IsShown || !isUpright || node.Width <= 0 || label.Text.Length < 2 || !label.Rich)
            return false;
        var area = AreaOf(node);
        for (var above = node; above != null; above = above.Parent)
        {
            if (above.DrawnOpacity < 1)
                return false;
            if (above.Get<Scroll>() is not { } list)
                continue;
            var view = SKRect.Inflate(AreaOf(above), list.Horizontal ? -FadingEdge : 0, list.Horizontal ? 0 : -FadingEdge);
            if (!view.Contains(area))
                return false;
        }
        return true;
    }

    /// <summary>The node's rectangle in units from the upper left corner of the window.</summary>
    private static SKRect AreaOf(Node node)
    {
        var area = Painter.Bounds(node.Rectangle(0), node.WorldMatrix);
        var (x, y) = (Scenes.Root.Width / 2, Scenes.Root.Height / 2);
        return new(x + area.Left, y - area.Bottom, x + area.Right, y - area.Top);
    }
}
