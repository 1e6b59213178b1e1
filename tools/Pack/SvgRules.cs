using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;

namespace Pack;

/// <summary>Reports mistakes that the SVG library would ignore, and drawings that can't be split into parts.</summary>
public static partial class SvgRules
{
    public static void Check(XElement root)
    {
        if (root.Name.LocalName != "svg" || root.Name.Namespace != SvgReader.Svg)
            throw new SvgError(root, "the root must be <svg xmlns=\"http://www.w3.org/2000/svg\">");

        var ids = new HashSet<string>();
        foreach (var id in root.Descendants().Attributes("id"))
            if (!ids.Add(id.Value))
                throw new SvgError(id, $"the id \"{id.Value}\" is used twice");

        var defined = root.Descendants(SvgReader.Svg + "defs").Descendants().Attributes("id").Select(id => id.Value).ToHashSet();
        foreach (var element in root.DescendantsAndSelf())
        {
            if (element.Name.LocalName is "text" or "image")
                throw new SvgError(element, $"<{element.Name.LocalName}> can't be used in a drawing, only shapes can");
            if (element.Attribute("d") is { } path && !IsPath(path.Value))
                throw new SvgError(path, "the path can't be read");

            foreach (var attribute in element.Attributes())
                foreach (Match match in Reference(attribute.Name.LocalName == "href").Matches(attribute.Value))
                    if (!defined.Contains(match.Groups[1].Value))
                        throw new SvgError(attribute, $"\"{match.Groups[1].Value}\" is not in <defs>");

            // These attributes apply to a group as a whole, but parts are drawn separately.
            var effect = element.Attributes().FirstOrDefault(a => a.Name.LocalName is "opacity" or "filter" or "mask");
            if (effect != null && element.Descendants().Any(SvgReader.IsPart))
                throw new SvgError(effect, $"{effect.Name} can't be set on a group that has parts");
        }
    }

    private static bool IsPath(string text)
    {
        using var path = SKPath.ParseSvgPathData(text);
        return path != null;
    }

    private static Regex Reference(bool isLink) => isLink ? Link() : Url();

    [GeneratedRegex(@"^#(.+)$")]
    private static partial Regex Link();

    [GeneratedRegex(@"url\(\s*['""]?#([^'"")\s]+)")]
    private static partial Regex Url();
}
