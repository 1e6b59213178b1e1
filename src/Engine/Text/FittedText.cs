namespace Engine.Text;

/// <summary>
/// Finds the size and the lines at which a text fits its box. In this order: a little smaller on one line; on several
/// lines, smaller down to the least size; smaller still; with broken words; cut short with an ellipsis.
/// </summary>
internal sealed class FittedText
{
    // Less than this and a second line looks better than small letters.
    private const float OneLineShrink = 0.85f;

    // How far below the least size a text may go before it is cut.
    private const float LastShrink = 0.75f;

    // A box made as wide as its text must hold it, whatever the sums' last digits say.
    private const float Tolerance = 0.1f;

    private readonly TextStyle style;
    private readonly List<SizeSpan> spans;
    private readonly float width;
    private readonly float height;
    private LineBreaker breaker;

    public FittedText(string text, List<SizeSpan> spans, TextStyle style, float width, float height)
    {
        this.style = style;
        this.spans = spans;
        this.width = width + Tolerance;
        this.height = height + Tolerance;
        Shape(text);
        if (!FitsAsWritten() && !(style.Wrap && FitsWrapped()))
            CutShort();
        if (style.Align == TextAlign.Center && Lines.Count > 1)
            Balance();
    }

    public ShapedText Shaped { get; private set; }

    public float Size { get; private set; }

    public List<TextLine> Lines { get; } = [];

    public float LinePitch => Pitch(Size);

    private float LeastSize => Math.Min(style.MinSize, style.Size);

    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(Shaped), nameof(breaker))]
    private void Shape(string text)
    {
        Shaped = new ShapedText(text, spans, style);
        breaker = new LineBreaker(Shaped);
    }

    private float Pitch(float size) => size * style.LineSpacing * Shaped.LineHeight;

    private float WidthAt(float size) => width / size - style.OutlineWidth;

    private bool FitsAsWritten()
    {
        breaker.Break(float.PositiveInfinity, Lines);
        var widest = 0f;
        foreach (var line in Lines)
            widest = Math.Max(widest, line.Width);

        var size = Math.Min(width / (widest + style.OutlineWidth), height / (Lines.Count * Pitch(1)));
        Size = size >= style.Size ? style.Size : MathF.Floor(size * 2) / 2;
        if (!style.Wrap)
            return Size >= LeastSize * LastShrink;
        return Size == style.Size || float.IsFinite(height) && Size >= Math.Max(LeastSize, style.Size * OneLineShrink);
    }

    private bool FitsWrapped()
    {
        // Lines of their own are worth nothing where they make the letters smaller.
        var asWritten = Size;
        for (var size = style.Size; size >= LeastSize * LastShrink; size--)
        {
            if (size <= asWritten && FitsWrapped(asWritten, breakWords: false) || FitsWrapped(size, breakWords: false))
                return true;
        }
        // Where the box grows with the text, broken words need no small letters.
        return FitsWrapped(float.IsInfinity(height) ? style.Size : LeastSize, breakWords: true);
    }

    private bool FitsWrapped(float size, bool breakWords)
    {
        Size = size;
        return (breaker.Break(WidthAt(size), Lines) || breakWords) && Lines.Count * Pitch(size) <= height;
    }

    private void CutShort()
    {
        Size = LeastSize;
        var room = WidthAt(Size);
        breaker.Break(room, Lines);
        var count = style.Wrap ? Math.Clamp((int)(height / LinePitch), 1, Lines.Count) : 1;
        // In a box lower than a line, the line is still better whole.
        if (Lines.Count == count)
            return;
        var ellipsis = new ShapedText("…", [], style).Width(0, 1);
        var end = breaker.Reach(Lines[count - 1].Start, room - ellipsis);
        Shape(Shaped.Text[..end].TrimEnd() + "…");
        breaker.Break(room, Lines);
    }

    /// <summary>Centred lines look best when they are about equally long.</summary>
    private void Balance()
    {
        var count = Lines.Count;
        var widest = WidthAt(Size);
        if (float.IsInfinity(widest) || !breaker.Break(widest, Lines))
            return;

        var narrow = widest / 2;
        var wide = widest;
        for (var step = 0; step < 6; step++)
        {
            var middle = (narrow + wide) / 2;
            if (breaker.Break(middle, Lines) && Lines.Count == count)
                wide = middle;
            else
                narrow = middle;
        }
        breaker.Break(wide, Lines);
    }
}
