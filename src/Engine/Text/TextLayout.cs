using SkiaSharp;

namespace Engine.Text;

/// <summary>A text arranged in its box, to be drawn many times.</summary>
public sealed class TextLayout
{
    // Distance from the middle of a line down to the baseline, relative to the text's size: half the height of a capital.
    private const float MiddleToBaseline = 0.364f;

    private static readonly SKTextBlobBuilder Builder = new();
    private static readonly SKPaint Fill = new() { IsAntialias = true };
    private static readonly SKPaint Layer = new();
    private static readonly SKPaint Stroke = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeJoin = SKStrokeJoin.Round,
        StrokeCap = SKStrokeCap.Round,
    };

    private readonly TextStyle style;
    private readonly ShapedText shaped;
    private readonly TextLine[] lines;
    private readonly float boxWidth;
    private readonly float top;
    private readonly float lineHeight;
    private readonly SKRect bounds;
    private readonly SKTextBlob? blob;
    private string[]? texts;

    private TextLayout(FittedText fitted, TextStyle style, float width, float height)
    {
        this.style = style;
        shaped = fitted.Shaped;
        lines = [.. fitted.Lines];
        FontSize = fitted.Size;
        foreach (var line in lines)
            Width = Math.Max(Width, line.Width * FontSize + OutlineWidth);
        lineHeight = fitted.LineHeight;
        Height = lines.Length * lineHeight;
        boxWidth = float.IsInfinity(width) ? Width : width;

        var spare = float.IsInfinity(height) ? 0 : height - Height;
        top = style.Vertical switch
        {
            TextVerticalAlign.Middle => spare / 2,
            TextVerticalAlign.Bottom => spare,
            _ => 0,
        };
        for (var i = 0; i < lines.Length; i++)
            AddLine(lines[i], top + (i + 0.5f) * lineHeight + MiddleToBaseline * FontSize);
        blob = Builder.Build();

        // Accents and descenders may stick out of their line.
        bounds = SKRect.Create(0, top, boxWidth, Height);
        bounds.Inflate(FontSize, FontSize);
    }

    /// <summary>Width of the text with its outline.</summary>
    public float Width { get; }

    public float Height { get; }

    /// <summary>The size at which the text fits its box.</summary>
    public float FontSize { get; }

    /// <summary>The lines as shown, without spaces at their ends.</summary>
    public IReadOnlyList<string> Lines => texts ??= Array.ConvertAll(lines, line => shaped.Text[line.Start..line.End]);

    private float OutlineWidth => style.OutlineWidth * FontSize;

    /// <summary>Arranges a text in a box. If width or height is infinite, the text takes the space that it needs.</summary>
    public static TextLayout Create(string text, TextStyle style, float width, float height)
    {
        text = ReplaceControlCharacters(text);
        var spans = style.HasSizeTags ? SizeSpan.RemoveTags(ref text) : [];
        return new TextLayout(new FittedText(text, spans, style, width, height), style, width, height);
    }

    /// <summary>Draws the text. The point is the top left corner of its box, with y down.</summary>
    public void Draw(SKCanvas canvas, float x, float y, float opacity = 1)
    {
        if (blob is null || opacity <= 0)
            return;

        // Letters and outlines are faded together, as otherwise the outlines would shine through the letters.
        var layered = opacity < 1 && style.OutlineWidth > 0;
        if (layered)
        {
            var area = bounds;
            area.Offset(x, y);
            Layer.Color = WithOpacity(SKColors.Black, opacity);
            canvas.SaveLayer(area, Layer);
            opacity = 1;
        }

        // All outlines are drawn first, so that none covers a neighbouring letter.
        if (style.OutlineWidth > 0)
        {
            Stroke.Color = WithOpacity(style.Outline, opacity);
            Stroke.StrokeWidth = OutlineWidth;
            canvas.DrawText(blob, x, y, Stroke);
        }
        Fill.Color = WithOpacity(style.Color, opacity);
        canvas.DrawText(blob, x, y, Fill);
        if (layered)
            canvas.Restore();
    }

    /// <summary>Position of the caret before a character. The index counts the characters shown, without size tags.</summary>
    public float CaretX(int index)
    {
        index = Math.Clamp(index, 0, shaped.Text.Length);
        var line = lines[LineOf(index)];
        return Left(line) + shaped.Width(line.Start, index) * FontSize;
    }

    /// <summary>Index of the line with the caret before a character.</summary>
    public int LineOf(int index)
    {
        var line = lines.Length - 1;
        while (line > 0 && lines[line].Start > index)
            line--;
        return line;
    }

    /// <summary>The area between two carets, as far as it is on this line.</summary>
    public SKRect AreaBetween(int start, int end, int line)
    {
        start = Math.Max(start, lines[line].Start);
        if (line < lines.Length - 1)
            end = Math.Min(end, lines[line + 1].Start);
        var (left, height) = (CaretX(start), FontSize * 1.2f);
        return SKRect.Create(left, top + (line + 0.5f) * lineHeight - height / 2, shaped.Width(start, end) * FontSize, height);
    }

    /// <summary>The caret index nearest to a point. Above the text this is on the first line, below it on the last.</summary>
    public int IndexAt(float x, float y = 0)
    {
        var number = Math.Clamp((int)MathF.Floor((y - top) / lineHeight), 0, lines.Length - 1);
        var line = lines[number];
        x = (x - Left(line)) / FontSize;
        var end = number < lines.Length - 1 ? line.End : shaped.Text.Length;
        var nearest = line.Start;
        var caret = 0f;
        var distance = Math.Abs(x);
        for (var i = line.Start; i < end; i++)
        {
            caret += shaped.Advances[i];
            // A letter may consist of several characters. The last index at its position is the one behind the whole letter.
            if (Math.Abs(x - caret) > distance)
                continue;
            distance = Math.Abs(x - caret);
            nearest = i + 1;
        }
        return nearest;
    }

    private static SKColor WithOpacity(SKColor color, float opacity) =>
        color.WithAlpha((byte)(color.Alpha * Math.Min(opacity, 1) + 0.5f));

    /// <summary>Converts line ends to "\n", and tabs and other control characters to spaces.</summary>
    private static string ReplaceControlCharacters(string text)
    {
        if (!text.AsSpan().ContainsAnyInRange('\0', '\x1F'))
            return text;

        var characters = text.Replace("\r\n", "\n").ToCharArray();
        foreach (ref var character in characters.AsSpan())
        {
            if (character is < ' ' and not '\n')
                character = ' ';
        }
        return new string(characters);
    }

    private float Left(TextLine line)
    {
        var spare = boxWidth - line.Width * FontSize - OutlineWidth;
        return OutlineWidth / 2 + style.Align switch
        {
            TextAlign.Center => spare / 2,
            TextAlign.Right => spare,
            _ => 0,
        };
    }

    private void AddLine(TextLine line, float baseline)
    {
        var pen = Left(line);
        foreach (var run in shaped.Runs)
        {
            if (run.End <= line.Start || run.Start >= line.End)
                continue;

            var count = 0;
            foreach (var glyph in run.Glyphs)
                count += line.Contains(glyph.Index) ? 1 : 0;
            if (count == 0)
                continue;

            var placed = Builder.AllocateRawPositionedRun(run.Face.WithSize(FontSize * run.Scale), count);
            count = 0;
            foreach (var glyph in run.Glyphs)
            {
                if (!line.Contains(glyph.Index))
                    continue;
                placed.Glyphs[count] = glyph.Id;
                placed.Positions[count++] = new SKPoint(pen + glyph.X * FontSize, baseline + glyph.Y * FontSize);
                pen += glyph.Advance * FontSize;
            }
        }
    }
}
