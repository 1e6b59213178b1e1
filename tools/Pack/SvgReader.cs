using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using Engine.Art;
using SkiaSharp;
using Svg.Skia;

namespace Pack;

/// <summary>
/// Splits an SVG into the parts of a <see cref="Drawing"/>. A group with an id and a data attribute is a part. The elements
/// between two parts become one picture. It is recorded from a copy of the file with only these elements, the groups around them
/// and the definitions, so that gradients and inherited attributes still apply.
/// </summary>
public sealed class SvgReader
{
    internal static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    /// <summary>Width that an icon may exceed its frame by on each side, as a share of the frame.</summary>
    private const float Overhang = 0.05f;

    private readonly string name;
    private readonly XElement root;
    private readonly List<XElement> invisible;
    private readonly SKRect frame;
    private readonly bool hasParts;

    private SvgReader(string name, XElement root)
    {
        this.name = name;
        this.root = root;
        invisible = root.Descendants().Where(IsInvisible).ToList();
        frame = ReadFrame(root);
        hasParts = root.Descendants().Any(IsPart);
    }

    public static Drawing Read(string name, string text) => Read(name, Parse(text));

    internal static XElement Parse(string text)
    {
        try
        {
            return XElement.Parse(text, LoadOptions.SetLineInfo);
        }
        catch (XmlException error)
        {
            throw new SvgError(error.LineNumber, error.Message);
        }
    }

    internal static Drawing Read(string name, XElement root)
    {
        SvgRules.Check(root);
        var reader = new SvgReader(name, root);
        var pieces = new List<Piece>();
        reader.Collect(root, pieces);
        return new Drawing(name, reader.frame.Width, reader.frame.Height,
            new Part("", default, new Dictionary<string, string>(), pieces));
    }

    internal static (float Width, float Height) Size(XElement root) => (ReadFrame(root).Width, ReadFrame(root).Height);

    internal static bool IsPart(XElement element) =>
        element.Name == Svg + "g" && element.Attribute("id") != null && element.Attributes().Any(IsData);

    /// <summary>
    /// True for elements that aren't drawn themselves: definitions, titles and the private data of drawing programs.
    /// </summary>
    private static bool IsInvisible(XElement element) =>
        element.Name.Namespace != Svg || element.Name.LocalName is "defs" or "style" or "title" or "desc" or "metadata";

    private static bool IsData(XAttribute attribute) => attribute.Name.LocalName.StartsWith("data-");

    private bool IsIcon => name.StartsWith("sprites/icons/") || name.StartsWith("sprites/main/");

    private static SKRect ReadFrame(XElement root)
    {
        var box = Numbers(root.Attribute("viewBox")?.Value);
        return box is [0, 0, > 0, > 0]
            ? SKRect.Create(box[2], box[3])
            : throw new SvgError(root, "a drawing needs viewBox=\"0 0 width height\"");
    }

    private static float[] Numbers(string? text)
    {
        var words = (text ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        return Array.ConvertAll(words, word => float.TryParse(word, CultureInfo.InvariantCulture, out var n) ? n : float.NaN);
    }

    private void Collect(XElement group, List<Piece> pieces)
    {
        var elements = new List<XElement>();
        foreach (var element in group.Elements().Where(e => !invisible.Contains(e)))
        {
            var isPart = IsPart(element);
            if (!isPart && !element.Descendants().Any(IsPart))
            {
                elements.Add(element);
                continue;
            }
            Record(group, elements, pieces);
            if (isPart)
                pieces.Add(ReadPart(element));
            else
                Collect(element, pieces);
        }
        Record(group, elements, pieces);
    }

    private Part ReadPart(XElement element)
    {
        var pivot = element.Attribute("data-pivot") is not { } text ? [0, 0] : Numbers(text.Value);
        if (pivot is not [var x, var y] || !float.IsFinite(x + y))
            throw new SvgError(element, "data-pivot must be two numbers");

        var data = element.Attributes()
            .Where(a => IsData(a) && a.Name != "data-pivot")
            .ToDictionary(a => a.Name.LocalName["data-".Length..], a => a.Value);
        var pieces = new List<Piece>();
        Collect(element, pieces);
        return new Part(element.Attribute("id")!.Value, new SKPoint(x, y), data, pieces);
    }

    private void Record(XElement group, List<XElement> elements, List<Piece> pieces)
    {
        if (elements.Count == 0)
            return;

        object content = elements;
        for (var around = group; around != root; around = around.Parent!)
            content = new XElement(around.Name, around.Attributes(), content);
        var document = new XElement(root.Name, root.Attributes(), invisible, content);
        elements.Clear();
        document.SetAttributeValue("width", frame.Width);
        document.SetAttributeValue("height", frame.Height);

        using var svg = new SKSvg();
        using var reader = document.CreateReader();
        if (svg.Load(reader) is not { } drawn)
            return;

        var limits = FindLimits();
        var picture = Record(drawn, limits);
        // The bounds of pictures with a mask are as large as the limits, so the visible area is measured.
        if (hasParts && (picture.CullRect.Width == limits.Width || picture.CullRect.Height == limits.Height))
            picture = Record(drawn, MeasureVisibleArea(picture));
        if (!picture.CullRect.IsEmpty)
            pieces.Add(new Sprite(name, frame.Width, frame.Height, picture));
    }

    /// <summary>
    /// Parts may stick out of the frame, as animations can move them into it. Drawings without parts are cut off at the frame.
    /// Icons may exceed it a little, or their outline would be cut off.
    /// </summary>
    private SKRect FindLimits()
    {
        if (hasParts)
            return SKRect.Inflate(frame, frame.Width, frame.Height);
        return IsIcon ? SKRect.Inflate(frame, frame.Width * Overhang, frame.Height * Overhang) : frame;
    }

    /// <summary>Records a picture again, with a tree of bounds, which makes its CullRect the area that it covers.</summary>
    private static SKPicture Record(SKPicture drawn, SKRect limits)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(limits, useRTree: true);
        canvas.ClipRect(limits);
        drawn.Playback(canvas);
        return recorder.EndRecording();
    }

    /// <summary>The visible area of a picture, to four units.</summary>
    private static SKRect MeasureVisibleArea(SKPicture picture)
    {
        const int unit = 4;
        var bounds = picture.CullRect;
        using var bitmap = new SKBitmap((int)bounds.Width / unit + 1, (int)bounds.Height / unit + 1);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale(1f / unit);
            canvas.Translate(-bounds.Left, -bounds.Top);
            canvas.DrawPicture(picture);
        }

        var visible = new SKRectI(bitmap.Width, bitmap.Height, 0, 0);
        for (var y = 0; y < bitmap.Height; y++)
        {
            for (var x = 0; x < bitmap.Width; x++)
            {
                if (bitmap.GetPixel(x, y).Alpha == 0)
                    continue;
                visible.Left = Math.Min(visible.Left, x - 1);
                visible.Top = Math.Min(visible.Top, y - 1);
                visible.Right = Math.Max(visible.Right, x + 2);
                visible.Bottom = Math.Max(visible.Bottom, y + 2);
            }
        }
        var area = new SKRect(visible.Left * unit, visible.Top * unit, visible.Right * unit, visible.Bottom * unit);
        area.Offset(bounds.Location);
        return SKRect.Intersect(bounds, area);
    }
}
