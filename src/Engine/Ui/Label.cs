using System.Numerics;
using Engine.Text;
using SkiaSharp;

namespace Engine;

/// <summary>A text in the node's rectangle. A long text becomes smaller or gets more lines.</summary>
public sealed class Label : Component, IMeasured
{
    private string text = "";
    private TextStyle style = new() { Align = TextAlign.Center, Vertical = TextVerticalAlign.Middle };
    private TextLayout? layout;
    private Vector2 layoutSize;
    private TextLayout? measured;
    private float measuredWidth;

    public string Text
    {
        get => text;
        set
        {
            if (text == value)
                return;
            text = value ?? "";
            Changed();
        }
    }

    public TextStyle Style
    {
        get => style;
        set
        {
            if (style == value)
                return;
            style = value;
            Changed();
        }
    }

    public float Size
    {
        get => style.Size;
        set => Style = style with { Size = value, MinSize = MathF.Min(style.MinSize, value) };
    }

    public float MinSize { get => style.MinSize; set => Style = style with { MinSize = value }; }

    public int Weight { get => style.Weight; set => Style = style with { Weight = value }; }

    public SKColor Color { get => style.Color; set => Style = style with { Color = value }; }

    public SKColor Outline { get => style.Outline; set => Style = style with { Outline = value }; }

    public float OutlineWidth { get => style.OutlineWidth; set => Style = style with { OutlineWidth = value }; }

    public TextAlign Align { get => style.Align; set => Style = style with { Align = value }; }

    public TextVerticalAlign Vertical { get => style.Vertical; set => Style = style with { Vertical = value }; }

    public bool Wrap { get => style.Wrap; set => Style = style with { Wrap = value }; }

    /// <summary>See <see cref="TextStyle.HasSizeTags"/>.</summary>
    public bool Rich { get => style.HasSizeTags; set => Style = style with { HasSizeTags = value }; }

    public bool Shrinks => true;

    /// <summary>The text as it is arranged in the node, with its lines and its size.</summary>
    public TextLayout Layout
    {
        get
        {
            var size = new Vector2(Node.Width, Node.Height);
            if (layout != null && layoutSize == size)
                return layout;

            layoutSize = size;
            // If the node has the size measured for the text, the text has to fit at that size and with those lines, so the
            // height isn't checked again.
            var hasMeasuredSize = measured != null && size.Y == MathF.Ceiling(measured.Height) && size.X >= measured.Width;
            return layout = TextLayout.Create(text, style, size.X, hasMeasuredSize ? float.PositiveInfinity : size.Y);
        }
    }

    public Vector2 Measure(float width)
    {
        if (text.Length == 0)
            return Vector2.Zero;
        if (measured == null || measuredWidth != width)
        {
            measured = TextLayout.Create(text, style, width, height: float.PositiveInfinity);
            measuredWidth = width;
        }
        return new Vector2(MathF.Ceiling(measured.Width), MathF.Ceiling(measured.Height));
    }

    protected internal override int GetLookHash(ref SKRect reach)
    {
        if (text.Length == 0)
            return 0;
        var excess = MathF.Max(Layout.Width - Node.width, Layout.Height - Node.height);
        reach = Node.Rectangle(margin: MathF.Max(1, excess));
        return Layout.GetHashCode();
    }

    protected internal override void OnDraw(Painter painter)
    {
        if (text.Length == 0)
            return;
        painter.Begin();
        Layout.Draw(painter.Canvas, 0, 0, painter.Opacity);
    }

    private void Changed()
    {
        (layout, measured) = (null, null);
        Node?.MarkLayout();
    }
}
