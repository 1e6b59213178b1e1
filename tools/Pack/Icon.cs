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
/// <param name="HasRelief">Whether light and shadow lie on its surfaces.</param>
public sealed record Icon(float Side, float Outline, float InnerLine, bool HasRelief = false)
{
    public static readonly Icon Thing = new(96, 6.5f, 4);
    public static readonly Icon Portrait = new(128, 6, 4);

    /// <summary>For a thing that is the main thing on the screen: its lines are as thin as the world's.</summary>
    public static readonly Icon Large = new(256, 7, 4.5f, HasRelief: true);

    internal const string Ink = "#2A1B3D";
    private const float DrawnOutline = 7;
    private float Margin => Side / 48;

    /// <summary>The icon of a thing in both sizes.</summary>
    public static IEnumerable<Drawing> Both(string name, XElement root, IReadOnlyList<XElement> pieces) =>
        [Thing.Draw(name, root, pieces), Large.Draw(name + Drawing.Large, root, pieces)];

    /// <param name="root">The drawing they are from, for its definitions.</param>
    /// <param name="pieces">From back to front.</param>
    public Drawing Draw(string name, XElement root, IEnumerable<XElement> pieces)
    {
        var drawn = Copy(root, pieces);
        // Measured in a larger frame than the drawing's own, since parts stick out of that.
        var ink = Measure(Frame(root, 1200, 1200, "translate(400 400)", drawn));
        ink.Offset(-400, -400);
        var scale = (Side - 2 * Margin - Outline) / (MathF.Max(ink.Width, ink.Height) - DrawnOutline);
        return Draw(name, root, drawn, Side, Side, scale, $"translate({Side / 2} {Side / 2}) scale({scale}) translate({-ink.MidX} {-ink.MidY})");
    }

    /// <summary>Makes a small picture larger: all of it stays in its place, but the lines don't grow with it.</summary>
    public Drawing Enlarge(string name, XElement root)
    {
        var (width, height) = SvgReader.Size(root);
        var scale = Side / MathF.Max(width, height);
        return Draw(name, root, Copy(root, root.Elements().Where(e => e.Name.LocalName != "defs")), width * scale, height * scale, scale, $"scale({scale})");
    }

    /// <summary>A copy of one group of a drawing, within what it inherits from those around it.</summary>
    public static XElement Alone(XElement group)
    {
        var drawn = new XElement(group);
        foreach (var around in group.Ancestors().Where(a => a.Parent != null))
            drawn = new XElement(around.Name, around.Attributes(), drawn);
        return drawn;
    }

    /// <summary>Whether two lines are a rod: the thicker one sticks out on both sides of the other.</summary>
    internal static bool IsRod(XElement? below, XElement? above) =>
        below?.Attribute("d") is { } course && above?.Attribute("d")?.Value == course.Value && above.Attribute("fill")?.Value == "none";

    private Drawing Draw(string name, XElement root, List<XElement> pieces, float width, float height, float scale, FormattableString place)
    {
        // Each piece is drawn twice: the thicker one below shows only around the whole.
        var icon = Frame(root, width, height, FormattableString.Invariant(place), pieces.SelectMany(piece =>
            new[] { Thicken(piece, Outline / scale - DrawnOutline), Thicken(piece, InnerLine / scale - DrawnOutline) }));
        if (HasRelief)
            foreach (var seen in icon.Elements().Last().Elements().Where((_, i) => i % 2 == 1).ToList())
                Relief.Add(seen);
        return SvgReader.Read(name, icon);
    }

    private static List<XElement> Copy(XElement root, IEnumerable<XElement> pieces)
    {
        var drawn = pieces.Select(piece => new XElement(piece)).ToList();
        var shared = root.Elements(SvgReader.Svg + "defs").Elements().Where(e => e.Attribute("id") != null).ToDictionary(e => "#" + e.Attribute("id")!.Value);
        // What is used several times has to be there to get other lines.
        while (drawn.DescendantsAndSelf(SvgReader.Svg + "use").FirstOrDefault() is { } use)
        {
            var group = new XElement(SvgReader.Svg + "g", use.Attributes().Where(a => a.Name.LocalName != "href"), new XElement(shared[use.Attribute("href")!.Value]));
            if (use.Parent == null)
                drawn[drawn.IndexOf(use)] = group;
            else
                use.ReplaceWith(group);
        }
        foreach (var element in drawn.DescendantsAndSelf())
        {
            // Without an id nothing is a part that moves, and a piece can be there twice.
            element.SetAttributeValue("id", null);
            if (element.Attribute("data-icon") is { } transform)
                element.SetAttributeValue("transform", $"{element.Attribute("transform")?.Value} {transform.Value}");
        }
        return drawn;
    }

    private static XElement Frame(XElement root, float width, float height, string transform, IEnumerable<XElement> pieces) =>
        new(root.Name, new XAttribute("viewBox", FormattableString.Invariant($"0 0 {width} {height}")),
            root.Elements(SvgReader.Svg + "defs"),
            new XElement(SvgReader.Svg + "g", new XAttribute("transform", transform), pieces));

    private static XElement Thicken(XElement piece, float by)
    {
        var copy = new XElement(piece);
        Thicken(copy, "none", 1, by);
        return copy;
    }

    private static void Thicken(XElement element, string stroke, float inheritedWidth, float by)
    {
        stroke = element.Attribute("stroke")?.Value ?? stroke;
        var width = Width(element, inheritedWidth);
        if (!element.HasElements && stroke == Ink)
        {
            // What is seen of the lower line of a rod is a line on each side of the upper one, which stays as it is.
            var covered = element.ElementsAfterSelf().FirstOrDefault() is { } above && IsRod(element, above) ? Width(above, inheritedWidth) : 0;
            var lines = covered > 0 ? 2 : 1;
            element.SetAttributeValue("stroke-width", covered + lines * Thicken((width - covered) / lines, by));
        }
        foreach (var child in element.Elements())
            Thicken(child, stroke, width, by);
    }

    /// <summary>A line that was thin already must not vanish.</summary>
    private static float Thicken(float line, float by) => by < 0 ? MathF.Max(line + by, line * (1 + by / DrawnOutline)) : line + by;

    private static float Width(XElement element, float inherited) =>
        element.Attribute("stroke-width") is { } own ? float.Parse(own.Value, CultureInfo.InvariantCulture) : inherited;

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
