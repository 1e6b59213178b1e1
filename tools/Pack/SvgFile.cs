using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Pack;

/// <summary>
/// Reads the file of a drawing. One that names another of its folder as data-base is that drawing with a few things
/// exchanged: the colours in data-colours ("#old #new, ..."), and every definition and group for which it has its own of
/// the same id.
/// </summary>
public static partial class SvgFile
{
    private const int MostBases = 3;

    public static XElement Load(string file) => Load(file, 0);

    private static XElement Load(string file, int relatives)
    {
        var variant = SvgReader.Parse(File.ReadAllText(file));
        if (variant.Attribute("data-base") is not { } name)
            return variant;
        var baseFile = Path.Combine(Path.GetDirectoryName(file)!, name.Value + ".svg");
        if (!File.Exists(baseFile))
            throw new SvgError(name, $"there is no drawing \"{name.Value}\" in this folder");
        if (relatives == MostBases)
            throw new SvgError(name, "this goes back to too many other drawings, or to itself");
        XElement root;
        try
        {
            root = Load(baseFile, relatives + 1);
            SvgRules.Check(root);
        }
        catch (SvgError error)
        {
            throw new SvgError(name, $"\"{name.Value}\" has an error: {error.Message}");
        }
        if (variant.Attribute("data-colours") is { } colours)
            Exchange(root, colours);
        Exchange(root, variant);
        return root;
    }

    private static void Exchange(XElement root, XAttribute colours)
    {
        var exchanged = new Dictionary<string, string>();
        foreach (var pair in colours.Value.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            if (pair.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var old, var now] || !exchanged.TryAdd(old, now))
                throw new SvgError(colours, $"\"{pair}\" must be a colour of the other drawing and the one to take for it");
        var unused = exchanged.Keys.ToHashSet();
        foreach (var attribute in root.Descendants().Attributes())
            attribute.Value = Colour().Replace(attribute.Value, match =>
            {
                unused.Remove(match.Value);
                return exchanged.GetValueOrDefault(match.Value, match.Value);
            });
        if (unused.Count > 0)
            throw new SvgError(colours, $"the other drawing has no {string.Join(" and no ", unused)}");
    }

    private static void Exchange(XElement root, XElement variant)
    {
        var old = root.Descendants().Where(HasId).ToDictionary(e => e.Attribute("id")!.Value);
        foreach (var element in variant.Descendants().Where(e => HasId(e) && !e.Ancestors().Any(HasId)).ToList())
        {
            // Taken out of its own tree first: an element that moves keeps its line number, a copy has none.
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
