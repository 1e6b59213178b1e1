using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;

namespace Pack;

/// <summary>
/// Adds volume to the surfaces of large icons: a shadow along their lower right edges and light along their upper left ones.
/// </summary>
internal static partial class Relief
{
    // A copy of the surface is moved by these distances. The part that it doesn't cover is the shadow or the light.
    private static readonly SKPoint Shadow = new(-7, -9);
    private static readonly SKPoint Light = new(4, 5);

    /// <summary>Largest width of shadow and light, as a share of the surface's shorter side.</summary>
    private const float MaxEdgeShare = 0.13f;

    /// <param name="piece">An element inside the group that scales the drawing to the icon.</param>
    public static void Add(XElement piece)
    {
        var transform = Transform(piece.Parent!.Attribute("transform")?.Value);
        Add(piece, transform, fill: "black", stroke: "none", width: 1);
    }

    private static void Add(XElement element, SKMatrix transform, string fill, string stroke, float width)
    {
        transform = transform.PreConcat(Transform(element.Attribute("transform")?.Value));
        fill = element.Attribute("fill")?.Value ?? fill;
        stroke = element.Attribute("stroke")?.Value ?? stroke;
        width = element.Attribute("stroke-width") is { } own ? float.Parse(own.Value, CultureInfo.InvariantCulture) : width;
        foreach (var child in element.Elements().ToList())
            Add(child, transform, fill, stroke, width);

        if (element.HasElements || element.Attribute("opacity") != null || ToPath(element) is not { } outline)
            return;

        if (fill == "none")
        {
            // Without a fill, only rods are surfaces. Other lines are details on a surface.
            if (!Icon.IsRod(element.ElementsBeforeSelf().LastOrDefault(), element))
                return;
            using var pen = new SKPaint
            {
                Style = SKPaintStyle.Stroke,
                StrokeWidth = width,
                StrokeCap = SKStrokeCap.Round,
                StrokeJoin = SKStrokeJoin.Round,
            };
            outline = pen.GetFillPath(outline) ?? outline;
        }
        else if (stroke != Icon.LineColour)
        {
            return;
        }

        outline.Transform(transform);
        var size = MathF.Min(outline.TightBounds.Width, outline.TightBounds.Height);
        if (!transform.TryInvert(out var inverse) || size < 8)
            return;

        var share = MathF.Min(1, size * MaxEdgeShare / Shadow.Length);
        var shadow = Edge(outline, Shadow, share, inverse, Icon.LineColour, opacity: ".26");
        var light = Edge(outline, Light, share, inverse, "#fff", opacity: ".42");
        shadow.SetAttributeValue("transform", element.Attribute("transform")?.Value);
        light.SetAttributeValue("transform", element.Attribute("transform")?.Value);
        if (fill == "none")
        {
            element.AddAfterSelf(shadow, light);
            return;
        }
        // The surface's own outline is drawn again, above the edges.
        var line = new XElement(element);
        line.SetAttributeValue("fill", "none");
        element.SetAttributeValue("stroke", "none");
        element.AddAfterSelf(shadow, light, line);
    }

    private static XElement Edge(SKPath outline, SKPoint offset, float share, SKMatrix inverse, string colour, string opacity)
    {
        using var moved = new SKPath(outline);
        moved.Transform(SKMatrix.CreateTranslation(offset.X * share, offset.Y * share));
        using var edge = outline.Op(moved, SKPathOp.Difference) ?? new SKPath();
        edge.Transform(inverse);
        return new XElement(
            SvgReader.Svg + "path",
            new XAttribute("d", RoundNumbers(edge.ToSvgPathData())),
            new XAttribute("fill", colour),
            new XAttribute("fill-opacity", opacity),
            new XAttribute("stroke", "none"));
    }

    /// <summary>Rounds numbers to sixteenths, which makes the pack smaller without a visible difference.</summary>
    private static string RoundNumbers(string path)
    {
        return Fraction().Replace(path, Round);

        static string Round(Match text)
        {
            var number = float.Parse(text.Value, CultureInfo.InvariantCulture);
            return (MathF.Round(number * 16) / 16).ToString(CultureInfo.InvariantCulture);
        }
    }

    private static SKPath? ToPath(XElement shape)
    {
        using var path = new SKPathBuilder();
        switch (shape.Name.LocalName)
        {
            case "path":
                return SKPath.ParseSvgPathData(shape.Attribute("d")?.Value ?? "");
            case "circle" or "ellipse":
                var (x, y) = (Number("cx"), Number("cy"));
                var (across, down) = (Number("rx", "r"), Number("ry", "r"));
                path.AddOval(new SKRect(x - across, y - down, x + across, y + down));
                return path.Detach();
            case "rect":
                var area = SKRect.Create(Number("x"), Number("y"), Number("width"), Number("height"));
                path.AddRoundRect(area, Number("rx"), Number("ry", "rx"));
                return path.Detach();
            default:
                return null;
        }

        float Number(string name, string? other = null)
        {
            var attribute = shape.Attribute(name) ?? (other == null ? null : shape.Attribute(other));
            return float.Parse(attribute?.Value ?? "0", CultureInfo.InvariantCulture);
        }
    }

    private static SKMatrix Transform(string? text)
    {
        var all = SKMatrix.Identity;
        foreach (Match step in Step().Matches(text ?? ""))
        {
            var words = step.Groups[2].Value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
            var n = Array.ConvertAll(words, static word => float.Parse(word, CultureInfo.InvariantCulture));
            all = all.PreConcat(step.Groups[1].Value switch
            {
                "translate" => SKMatrix.CreateTranslation(n[0], n.ElementAtOrDefault(1)),
                "scale" => SKMatrix.CreateScale(n[0], n.Length > 1 ? n[1] : n[0]),
                "rotate" => SKMatrix.CreateRotationDegrees(n[0], n.ElementAtOrDefault(1), n.ElementAtOrDefault(2)),
                "skewX" => SKMatrix.CreateSkew(MathF.Tan(n[0] * MathF.PI / 180), 0),
                "skewY" => SKMatrix.CreateSkew(0, MathF.Tan(n[0] * MathF.PI / 180)),
                _ => new SKMatrix(n[0], n[2], n[4], n[1], n[3], n[5], 0, 0, 1),
            });
        }
        return all;
    }

    [GeneratedRegex(@"(\w+)\s*\(([^)]*)\)")]
    private static partial Regex Step();

    [GeneratedRegex(@"-?\d+\.\d+(e-?\d+)?")]
    private static partial Regex Fraction();
}
