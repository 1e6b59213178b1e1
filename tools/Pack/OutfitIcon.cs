using System.Globalization;
using System.Xml.Linq;
using Engine.Art;
using SkiaSharp;

namespace Pack;

/// <summary>
/// The icons of an outfit: the worn parts of a slot, arranged and turned as they are recognised best, and with an outline
/// as thick as that of other icons. What has a data-icon gets that transform there.
/// </summary>
public sealed class OutfitIcon
{
    private const string Ink = "#2A1B3D";
    private const float WornOutline = 7;
    private const float Outline = 6.5f;
    private const float InnerLine = 4;
    private const float Side = 96;
    private const float Margin = 2;

    /// <summary>From back to front. "armor" stands for a skin, which covers all six armour slots.</summary>
    private static readonly Dictionary<string, Place[]> Slots = new()
    {
        ["weapon"] = [new("weapon", Turn: 33)],
        ["gloves"] = [new("gloves_r", Turn: -110)],
        ["shoulders"] = [new("shoulders_l", X: 38, Y: -20), new("shoulders_r", X: -38, Y: 20)],
        ["boots"] = [new("boots_ur", Y: -22), new("boots_dr")],
        ["shield"] = [new("shield")],
        ["helmet"] = [new("helmet")],
        ["chest"] = [new("chest")],
        ["pants"] = [new("pants_l", Y: 36), new("pants_r", Y: 36), new("pants_c")],
        ["armor"] = [new("chest"), new("helmet", Y: 120)],
    };

    private readonly XElement root;
    private readonly IReadOnlyDictionary<string, XElement> groups;

    private OutfitIcon(XElement root, IReadOnlyDictionary<string, XElement> groups)
    {
        this.root = root;
        this.groups = groups;
    }

    public static IEnumerable<Drawing> All(string family, XElement root, IReadOnlyDictionary<string, XElement> groups)
    {
        var icon = new OutfitIcon(root, groups);
        return Slots.Select(slot => icon.Draw($"sprites/items/{slot.Key}_{family}", slot.Value));
    }

    private Drawing Draw(string name, Place[] places)
    {
        // Measured in a larger frame than the drawing's own, since parts stick out of that.
        var ink = Measure(Frame(1200, 1200, "translate(400 400)", places, WornOutline));
        ink.Offset(-400, -400);
        var scale = (Side - 2 * Margin - Outline) / (MathF.Max(ink.Width, ink.Height) - WornOutline);
        var fit = FormattableString.Invariant(
            $"translate({Side / 2} {Side / 2}) scale({scale}) translate({-ink.MidX} {-ink.MidY})");
        return SvgReader.Read(name, Frame(Side, Side, fit, places, Outline / scale, InnerLine / scale));
    }

    /// <summary>Each place is drawn once for each outline: the thicker one below shows only around the whole.</summary>
    private XElement Frame(float width, float height, string transform, Place[] places, params float[] outlines) =>
        new(root.Name, new XAttribute("viewBox", FormattableString.Invariant($"0 0 {width} {height}")),
            root.Elements(SvgReader.Svg + "defs"),
            new XElement(SvgReader.Svg + "g", new XAttribute("transform", transform),
                places.SelectMany(place => outlines.Select(outline => Arrange(place, outline - WornOutline)))));

    private XElement Arrange(Place place, float thicker)
    {
        var group = groups[place.Group];
        var drawn = new XElement(group);
        drawn.Descendants().Where(SvgReader.IsPart).Remove();
        drawn.DescendantsAndSelf().Attributes("id").Remove();
        foreach (var element in drawn.DescendantsAndSelf())
            if (element.Attribute("data-icon") is { } transform)
                element.SetAttributeValue("transform", $"{element.Attribute("transform")?.Value} {transform.Value}");
        foreach (var around in group.Ancestors().TakeWhile(a => a != root))
            drawn = new XElement(around.Name, around.Attributes(), drawn);
        Thicken(drawn, "none", 1, thicker);
        return new XElement(SvgReader.Svg + "g",
            new XAttribute("transform", FormattableString.Invariant($"translate({place.X} {place.Y}) rotate({place.Turn} 200 240)")),
            drawn);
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

    private readonly record struct Place(string Group, float Turn = 0, float X = 0, float Y = 0);
}
