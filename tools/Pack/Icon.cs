using System.Globalization;
using System.Xml.Linq;
using Engine.Art;
using SkiaSharp;

namespace Pack;

/// <summary>
/// Makes an icon of pieces drawn at the size of the hero: it fills the icon's square and gets an outline as thick as that of
/// others of its kind. What has a data-icon gets that transform here and nowhere else.
/// </summary>
/// <param name="Outline">The width of the line around the whole.</param>
/// <param name="InnerLine">The width of all others.</param>
public sealed record Icon(float Side, float Outline, float InnerLine)
{
    public static readonly Icon Thing = new(96, 6.5f, 4);
    public static readonly Icon Portrait = new(128, 6, 4);

    private const string Ink = "#2A1B3D";
    private const float DrawnOutline = 7;
    private const float Margin = 2;

    /// <param name="root">The drawing they are from, for its definitions.</param>
    /// <param name="pieces">From back to front.</param>
    public Drawing Draw(string name, XElement root, IEnumerable<XElement> pieces)
    {
        var drawn = pieces.ToList();
        foreach (var element in drawn.DescendantsAndSelf().ToList())
        {
            // Without an id nothing is a part that moves, and a piece can be there twice.
            element.SetAttributeValue("id", null);
            if (element.Attribute("data-icon") is { } transform)
                element.SetAttributeValue("transform", $"{element.Attribute("transform")?.Value} {transform.Value}");
        }

        // Measured in a larger frame than the drawing's own, since parts stick out of that.
        var ink = Measure(Frame(root, 1200, "translate(400 400)", drawn));
        ink.Offset(-400, -400);
        var scale = (Side - 2 * Margin - Outline) / (MathF.Max(ink.Width, ink.Height) - DrawnOutline);
        var fit = FormattableString.Invariant(
            $"translate({Side / 2} {Side / 2}) scale({scale}) translate({-ink.MidX} {-ink.MidY})");
        // Each piece is drawn twice: the thicker one below shows only around the whole.
        return SvgReader.Read(name, Frame(root, Side, fit, drawn.SelectMany(piece =>
            new[] { Thicken(piece, Outline / scale - DrawnOutline), Thicken(piece, InnerLine / scale - DrawnOutline) })));
    }

    /// <summary>A copy of one group of a drawing, within what it inherits from those around it.</summary>
    public static XElement Alone(XElement group)
    {
        var drawn = new XElement(group);
        foreach (var around in group.Ancestors().Where(a => a.Parent != null))
            drawn = new XElement(around.Name, around.Attributes(), drawn);
        return drawn;
    }

    private static XElement Frame(XElement root, float side, string transform, IEnumerable<XElement> pieces) =>
        new(root.Name, new XAttribute("viewBox", FormattableString.Invariant($"0 0 {side} {side}")),
            root.Elements(SvgReader.Svg + "defs"),
            new XElement(SvgReader.Svg + "g", new XAttribute("transform", transform), pieces));

    private static XElement Thicken(XElement piece, float by)
    {
        var copy = new XElement(piece);
        Thicken(copy, "none", 1, by);
        return copy;
    }

    private static void Thicken(XElement element, string stroke, float width, float by)
    {
        stroke = element.Attribute("stroke")?.Value ?? stroke;
        width = element.Attribute("stroke-width") is { } own ? float.Parse(own.Value, CultureInfo.InvariantCulture) : width;
        if (!element.HasElements && stroke == Ink)
            element.SetAttributeValue("stroke-width", width + by);
        foreach (var child in element.Elements())
            Thicken(child, stroke, width, by);
    }

    /// <summary>What the drawing covers, to the pixel: the bounds of a picture hold the control points of its curves too.</summary>
    private static SKRect Measure(XElement svg)
    {
        var drawing = SvgReader.Read("", svg);
        using var bitmap = new SKBitmap((int)drawing.Width, (int)drawing.Height, SKColorType.Alpha8, SKAlphaType.Premul);
        using (var canvas = new SKCanvas(bitmap))
            canvas.DrawPicture(drawing.Whole.Picture);
        var (left, top, right, bottom) = (bitmap.Width, bitmap.Height, 0, 0);
        var pixels = bitmap.GetPixelSpan();
        for (var y = 0; y < bitmap.Height; y++)
        {
            var row = pixels.Slice(y * bitmap.RowBytes, bitmap.Width);
            var first = row.IndexOfAnyExcept((byte)0);
            if (first < 0)
                continue;
            (left, right) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept((byte)0) + 1));
            (top, bottom) = (Math.Min(top, y), y + 1);
        }
        return new SKRect(left, top, right, bottom);
    }
}
