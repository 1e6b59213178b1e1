using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;

namespace Pack;

/// <summary>
/// Reads the file of a drawing. It may be a variant of other drawings, which data-base names by their paths from its folder. The
/// first one is the base. Definitions and groups of the others, and then of the file itself, replace those with the same id.
/// data-colours replaces colours ("#old #new, ..."). data-light multiplies the base's colours by another one, except in elements
/// with data-shines.
/// </summary>
public static partial class SvgFile
{
    private const int MaxBases = 3;

    public static XElement Load(string file) => Load(file, 0);

    private static XElement Load(string file, int depth)
    {
        var variant = SvgReader.Parse(File.ReadAllText(file));
        if (variant.Attribute("data-base") is not { } name)
            return variant;

        var folder = Path.GetDirectoryName(file)!;
        var bases = name.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(other => LoadBase(Path.Combine(folder, other + ".svg"), name, depth))
            .ToList();
        if (bases.Count == 0)
            throw new SvgError(name, "data-base must name another drawing");

        var root = bases[0];
        if (variant.Attribute("data-light") is { } light)
            ApplyLight(root, light);
        foreach (var other in bases.Skip(1))
            ReplaceElements(root, other);
        if (variant.Attribute("data-colours") is { } colours)
            ReplaceColours(root, colours);
        ReplaceElements(root, variant);
        return root;
    }

    private static XElement LoadBase(string file, XAttribute name, int depth)
    {
        if (!File.Exists(file))
            throw new SvgError(name, $"{file} doesn't exist");
        if (depth == MaxBases)
            throw new SvgError(name, "data-base leads through too many drawings, or back to this one");
        try
        {
            var root = Load(file, depth + 1);
            SvgRules.Check(root);
            return root;
        }
        catch (SvgError error)
        {
            throw new SvgError(name, $"\"{Path.GetFileNameWithoutExtension(file)}\" has an error: {error.Message}");
        }
    }

    private static void ReplaceColours(XElement root, XAttribute colours)
    {
        var replacements = new Dictionary<string, string>();
        var pairs = colours.Value.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        foreach (var pair in pairs)
        {
            if (pair.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var old, var now] && replacements.TryAdd(old, now))
                continue;
            throw new SvgError(colours, $"\"{pair}\" must be a colour of the base and its replacement");
        }

        var unused = replacements.Keys.ToHashSet();
        foreach (var attribute in root.Descendants().Attributes())
            attribute.Value = Colour().Replace(attribute.Value, match =>
            {
                unused.Remove(match.Value);
                return replacements.GetValueOrDefault(match.Value, match.Value);
            });
        if (unused.Count > 0)
            throw new SvgError(colours, $"the base has no {string.Join(" and no ", unused)}");
    }

    private static void ApplyLight(XElement element, XAttribute light)
    {
        if (!SKColor.TryParse(light.Value, out var lamp))
            throw new SvgError(light, "data-light must be a colour");

        var lit = element.DescendantsAndSelf().Where(e => !e.AncestorsAndSelf().Any(IsLightSource));
        foreach (var attribute in lit.Attributes().Where(a => a.Name.LocalName is "fill" or "stroke" or "stop-color"))
            if (attribute.Value.StartsWith('#') && SKColor.TryParse(attribute.Value, out var colour))
                attribute.Value = $"#{Mix(colour.Red, lamp.Red)}{Mix(colour.Green, lamp.Green)}{Mix(colour.Blue, lamp.Blue)}";

        static string Mix(int colour, int light) => $"{colour * light / 255:X2}";
    }

    private static bool IsLightSource(XElement element) => element.Attribute("data-shines") != null;

    private static void ReplaceElements(XElement root, XElement variant)
    {
        var old = root.Descendants().Where(HasId).ToDictionary(e => e.Attribute("id")!.Value);
        var outermost = variant.Descendants().Where(e => HasId(e) && !e.Ancestors().Any(HasId));
        foreach (var element in outermost.ToList())
        {
            // Removed first, as a moved element keeps its line number for error messages, but a copy doesn't.
            var home = element.Parent!.Name;
            element.Remove();
            if (old.TryGetValue(element.Attribute("id")!.Value, out var replaced))
                replaced.ReplaceWith(element);
            else
                root.DescendantsAndSelf(home).First().Add(element);
        }
    }

    private static bool HasId(XElement element) => element.Attribute("id") != null;

    [GeneratedRegex("#[0-9A-Fa-f]{3,8}")]
    private static partial Regex Colour();
}
