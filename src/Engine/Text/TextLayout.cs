using SkiaSharp;

namespace Engine.Text;

/// <summary>A text laid out once in its box, to be drawn many times.</summary>
public sealed class TextLayout
{
    // From the middle of a line down to where its letters stand: half the height of a capital.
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
    private readonly float pitch;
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
        pitch = fitted.LinePitch;
        Height = lines.Length * pitch;
        boxWidth = float.IsInfinity(width) ? Width : width;

        var spare = float.IsInfinity(height) ? 0 : height - Height;
        top = style.Vertical switch
        {
            TextVerticalAlign.Middle => spare / 2,
            TextVerticalAlign.Bottom => spare,
            _ => 0,
        };
        for (var i = 0; i < lines.Length; i++)
            Place(lines[i], top + (i + 0.5f) * pitch + MiddleToBaseline * FontSize);
        blob = Builder.Build();

        // Accents and tails may stand out of their line.
        bounds = SKRect.Create(0, top, boxWidth, Height);
        bounds.Inflate(FontSize, FontSize);
    }

    /// <summary>The room the text takes, outline included.</summary>
    public float Width { get; }

    public float Height { get; }

    /// <summary>The size at which the text fitted.</summary>
    public float FontSize { get; }

    /// <summary>The lines as they are shown, without the spaces at their ends.</summary>
    public IReadOnlyList<string> Lines => texts ??= Array.ConvertAll(lines, line => shaped.Text[line.Start..line.End]);

    private float OutlineWidth => style.OutlineWidth * FontSize;

    /// <summary>Lays a text out in a box; an infinite width or height lets the text take the room it needs.</summary>
    public static TextLayout Create(string text, TextStyle style, float width, float height)
    {
        text = WithoutControls(text);
        var spans = style.Rich ? SizeSpan.TakeFrom(ref text) : [];
        return new TextLayout(new FittedText(text, spans, style, width, height), style, width, height);
    }

    /// <summary>Draws the text with its box's top left corner at the point, y down.</summary>
    public void Draw(SKCanvas canvas, float x, float y, float opacity = 1)
    {
        if (blob is null || opacity <= 0)
            return;

        // Half faded letters would let their outlines shine through, so the two fade as one.
        var layered = opacity < 1 && style.OutlineWidth > 0;
        if (layered)
        {
            var area = bounds;
            area.Offset(x, y);
            Layer.Color = Faded(SKColors.Black, opacity);
            canvas.SaveLayer(area, Layer);
            opacity = 1;
        }

        // All outlines first: no letter may cover its neighbour.
        if (style.OutlineWidth > 0)
        {
            Stroke.Color = Faded(style.Outline, opacity);
            Stroke.StrokeWidth = OutlineWidth;
            canvas.DrawText(blob, x, y, Stroke);
        }
        Fill.Color = Faded(style.Color, opacity);
        canvas.DrawText(blob, x, y, Fill);
        if (layered)
            canvas.Restore();
    }

    /// <summary>Draws the letters alone, in another colour and without their outline.</summary>
    public void DrawPlain(SKCanvas canvas, SKColor color, float opacity)
    {
        if (blob is null) return;
        Fill.Color = Faded(color, opacity);
        canvas.DrawText(blob, 0, 0, Fill);
    }

    /// <summary>Where a caret before the character stands; an index counts the characters shown, without size tags.</summary>
    public float CaretX(int index)
    {
        index = Math.Clamp(index, 0, shaped.Text.Length);
        var line = lines[LineOf(index)];
        return Left(line) + shaped.Width(line.Start, index) * FontSize;
    }

    /// <summary>The line in which a caret before the character stands, from 0.</summary>
    public int LineOf(int index)
    {
        var line = lines.Length - 1;
        while (line > 0 && lines[line].Start > index)
            line--;
        return line;
    }

    /// <summary>The room between two carets, as far as it is in this line.</summary>
    public SKRect Between(int start, int end, int line)
    {
        start = Math.Max(start, lines[line].Start);
        if (line < lines.Length - 1)
            end = Math.Min(end, lines[line + 1].Start);
        var (left, height) = (CaretX(start), FontSize * 1.2f);
        return SKRect.Create(left, top + (line + 0.5f) * pitch - height / 2, shaped.Width(start, end) * FontSize, height);
    }

    /// <summary>The caret index nearest to a point; one above or below the text belongs to the first or last line.</summary>
    public int IndexAt(float x, float y = 0)
    {
        var number = Math.Clamp((int)MathF.Floor((y - top) / pitch), 0, lines.Length - 1);
        var line = lines[number];
        x = (x - Left(line)) / FontSize;
        var end = number < lines.Length - 1 ? line.End : shaped.Text.Length;
        var nearest = line.Start;
        var caret = 0f;
        var distance = Math.Abs(x);
        for (var i = line.Start; i < end; i++)
        {
            caret += shaped.Advances[i];
            // Of several indices at one place the last is the one between two letters.
            if (Math.Abs(x - caret) > distance)
                continue;
            distance = Math.Abs(x - caret);
            nearest = i + 1;
        }
        return nearest;
    }

    private static SKColor Faded(SKColor color, float opacity) => color.WithAlpha((byte)(color.Alpha * Math.Min(opacity, 1) + 0.5f));

    /// <summary>Line ends become "\n", tabs and the like become spaces.</summary>
    private static string WithoutControls(string text)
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

    private void Place(TextLine line, float baseline)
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

            var placed = Builder.AllocateRawPositionedRun(run.Face.At(FontSize * run.Scale), count);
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
