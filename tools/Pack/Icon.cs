using System.Globalization;
using System.Xml.Linq;
using Engine.Art;
using SkiaSharp;

namespace Pack;

/// <summary>
/// Makes an icon from parts of a drawing. They are scaled to fill the icon's square, and their lines get the width of all icons
/// of this kind. The attribute data-icon is a transform that is only applied here.
/// </summary>
/// <param name="Outline">Width of the line around each part.</param>
/// <param name="InnerLine">Width of all other lines.</param>
/// <param name="HasRelief">True to add light and shadow to the surfaces.</param>
public sealed record Icon(float Side, float Outline, float InnerLine, bool HasRelief = false)
{
    public static readonly Icon Small = new(96, 6.5f, 4);
    public static readonly Icon Portrait = new(128, 6, 4);

    /// <summary>For icons that are shown large. Their lines are as thin as those of the game's scenes.</summary>
    public static readonly Icon Large = new(256, 7, 4.5f, HasRelief: true);

    internal const string LineColour = "#2A1B3D";

    /// <summary>Width of most lines in the drawings.</summary>
    private const float DrawnLineWidth = 7;

    private float Margin => Side / 48;

    /// <summary>An item's small and large icon.</summary>
    public static IEnumerable<Drawing> DrawBothSizes(string name, XElement root, IReadOnlyList<XElement> pieces) =>
        [Small.Draw(name, root, pieces), Large.Draw(name + Drawing.LargeEnding, root, pieces)];

    /// <param name="root">The drawing that contains the pieces. Its definitions are copied.</param>
    /// <param name="pieces">From back to front.</param>
    public Drawing Draw(string name, XElement root, IEnumerable<XElement> pieces)
    {
        var drawn = CopyPieces(root, pieces);
        // Measured in a larger frame, since parts may stick out of the drawing's own.
        var area = MeasureVisibleArea(Frame(root, 1200, 1200, "translate(400 400)", drawn));
        area.Offset(-400, -400);

        var scale = (Side - 2 * Margin - Outline) / (MathF.Max(area.Width, area.Height) - DrawnLineWidth);
        FormattableString transform = $"translate({Side / 2} {Side / 2}) scale({scale}) translate({-area.MidX} {-area.MidY})";
        return Draw(name, root, drawn, Side, Side, scale, transform);
    }

    /// <summary>Makes a large version of a small drawing. Its lines grow less than the drawing.</summary>
    public Drawing Enlarge(string name, XElement root)
    {
        var (width, height) = SvgReader.Size(root);
        var scale = Side / MathF.Max(width, height);
        var pieces = CopyPieces(root, root.Elements().Where(e => e.Name.LocalName != "defs"));
        return Draw(name, root, pieces, width * scale, height * scale, scale, $"scale({scale})");
    }

    /// <summary>Copies a group together with the groups around it, whose attributes it inherits.</summary>
    public static XElement CopyWithAncestors(XElement group)
    {
        var drawn = new XElement(group);
        foreach (var around in group.Ancestors().Where(a => a.Parent != null))
            drawn = new XElement(around.Name, around.Attributes(), drawn);
        return drawn;
    }

    /// <summary>
    /// True if the two elements draw the same line, the upper one thinner. Together they look like a rod with an outline.
    /// </summary>
    internal static bool IsRod(XElement? below, XElement? above) =>
        below?.Attribute("d") is { } course
        && above?.Attribute("d")?.Value == course.Value
        && above.Attribute("fill")?.Value == "none";

    private Drawing Draw(
        string name, XElement root, List<XElement> pieces, float width, float height, float scale, FormattableString transform)
    {
        // Each piece is drawn twice. Of the first one, with thicker lines, only the outline remains visible.
        var copies = pieces.SelectMany(piece => new[]
        {
            Thicken(piece, Outline / scale - DrawnLineWidth),
            Thicken(piece, InnerLine / scale - DrawnLineWidth),
        });
        var icon = Frame(root, width, height, FormattableString.Invariant(transform), copies);
        if (HasRelief)
        {
            // Only the upper one of the two copies needs light and shadow, as it covers the other.
            var upper = icon.Elements().Last().Elements().Where((_, i) => i % 2 == 1);
            foreach (var piece in upper.ToList())
                Relief.Add(piece);
        }
        return SvgReader.Read(name, icon);
    }

    private static List<XElement> CopyPieces(XElement root, IEnumerable<XElement> pieces)
    {
        var drawn = pieces.Select(piece => new XElement(piece)).ToList();
        var shared = root.Elements(SvgReader.Svg + "defs").Elements()
            .Where(e => e.Attribute("id") != null)
            .ToDictionary(e => "#" + e.Attribute("id")!.Value);

        // Replaces each <use> by a copy of its group, so that the copy's lines can be changed.
        while (drawn.DescendantsAndSelf(SvgReader.Svg + "use").FirstOrDefault() is { } use)
        {
            var copy = new XElement(shared[use.Attribute("href")!.Value]);
            var group = new XElement(SvgReader.Svg + "g", use.Attributes().Where(a => a.Name.LocalName != "href"), copy);
            if (use.Parent == null)
                drawn[drawn.IndexOf(use)] = group;
            else
                use.ReplaceWith(group);
        }

        foreach (var element in drawn.DescendantsAndSelf())
        {
            // Without ids, pieces can occur twice, and none of them becomes a part that animations can move.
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
        if (!element.HasElements && stroke == LineColour)
        {
            // The lower line of a rod is visible on both sides of the upper one, which keeps its width.
            var above = element.ElementsAfterSelf().FirstOrDefault();
            var covered = above != null && IsRod(element, above) ? Width(above, inheritedWidth) : 0;
            var lines = covered > 0 ? 2 : 1;
            element.SetAttributeValue("stroke-width", covered + lines * Thicken((width - covered) / lines, by));
        }
        foreach (var child in element.Elements())
            Thicken(child, stroke, width, by);
    }

    /// <summary>Thin lines are reduced in proportion, so that they don't disappear.</summary>
    private static float Thicken(float line, float by) =>
        by < 0 ? MathF.Max(line + by, line * (1 + by / DrawnLineWidth)) : line + by;

    private static float Width(XElement element, float inherited) =>
        element.Attribute("stroke-width") is { } own ? float.Parse(own.Value, CultureInfo.InvariantCulture) : inherited;

    /// <summary>
    /// The area that the drawing covers, to the pixel. A picture's own bounds are larger, as they include the control points of
    /// curves.
    /// </summary>
    private static SKRect MeasureVisibleArea(XElement svg)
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
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept((byte)0) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        return new SKRect(left, top, right, bottom);
    }
}
