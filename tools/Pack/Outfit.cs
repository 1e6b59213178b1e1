using System.Xml.Linq;
using Engine.Art;
using SkiaSharp;

namespace Pack;

/// <summary>
/// The items of one family, drawn on the hero: a group for each anchor, named without "_slot". Gives a drawing for each anchor,
/// and icons (<see cref="OutfitIcon"/>).
/// </summary>
public sealed class Outfit
{
    /// <summary>Rotation of the mirrored glove in degrees, as the left hand hangs while the right one is held up.</summary>
    private const float LeftGloveDegrees = -55;

    public static readonly string[] Groups =
    [
        "weapon", "shield", "helmet", "chest", "gloves_l", "gloves_r", "shoulders_l", "shoulders_r",
        "pants_c", "pants_l", "pants_r", "boots_ul", "boots_ur", "boots_dl", "boots_dr",
    ];

    private readonly string family;
    private readonly XElement root;
    private readonly Dictionary<string, XElement> groups;

    private Outfit(string family, XElement root)
    {
        this.family = family;
        this.root = root;
        groups = root.Descendants(SvgReader.Svg + "g")
            .Where(group => HasId(group) && !group.Ancestors().Any(above => HasId(above) || above.Name.LocalName == "defs"))
            .ToDictionary(group => group.Attribute("id")!.Value);

        static bool HasId(XElement element) => element.Attribute("id") != null;
    }

    /// <summary>Reads the drawings of a family.</summary>
    /// <param name="file">Path of the SVG file. Its name is the family's name.</param>
    /// <param name="hero">The model with the anchors.</param>
    public static IEnumerable<Drawing> Read(string file, Drawing hero)
    {
        var outfit = new Outfit(Path.GetFileNameWithoutExtension(file), SvgFile.Load(file));
        outfit.CompleteGroups(hero);
        var icons = OutfitIcon.DrawAll(outfit.family, outfit.root, outfit.groups);
        return outfit.WornDrawings().Concat(icons).ToList();
    }

    /// <summary>
    /// Name of the drawing that is worn at an anchor: "boots_ul" of the family "kitchen" is "models/items/boots_kitchen_ul".
    /// </summary>
    public static string NameOf(string family, string group)
    {
        var slot = group.Split('_')[0];
        return $"models/items/{slot}_{family}{group[slot.Length..]}";
    }

    private void CompleteGroups(Drawing hero)
    {
        if (groups.FirstOrDefault(group => !Groups.Contains(group.Key)) is { Value: { } unknown, Key: var name })
            throw new SvgError(unknown, $"nothing is worn at \"{name}\", only at {string.Join(", ", Groups)}");

        foreach (var group in Groups)
        {
            var pivot = hero.Root.Find(group + "_slot")!.Pivot;
            if (!groups.TryGetValue(group, out var drawn))
                groups.Add(group, drawn = Mirror(group, pivot, hero));
            drawn.SetAttributeValue("data-pivot", FormattableString.Invariant($"{pivot.X} {pivot.Y}"));
        }
    }

    /// <summary>Creates a missing group of the left side by mirroring the one of the right side.</summary>
    private XElement Mirror(string group, SKPoint pivot, Drawing hero)
    {
        var right = group[..^1] + "r";
        if (!group.EndsWith('l') || !groups.TryGetValue(right, out var original))
            throw new SvgError(root, $"there is no group \"{group}\"");

        var from = hero.Root.Find(right + "_slot")!.Pivot;
        var turn = group == "gloves_l" ? LeftGloveDegrees : 0;
        var transform = FormattableString.Invariant(
            $"translate({pivot.X} {pivot.Y}) rotate({turn}) scale(-1 1) translate({-from.X} {-from.Y})");
        var content = new XElement(original.Name, new XAttribute("transform", transform), original.Elements());
        var mirrored = new XElement(original.Name, original.Attributes(), content);
        mirrored.Descendants().Attributes("id").Remove();
        mirrored.SetAttributeValue("id", group);
        original.AddAfterSelf(mirrored);
        return mirrored;
    }

    private IEnumerable<Drawing> WornDrawings()
    {
        var whole = SvgReader.Read(family, root);
        foreach (var group in Groups)
        {
            var parts = new Part("", default, new Dictionary<string, string>(), [whole.Root.Find(group)!]);
            yield return new Drawing(NameOf(family, group), whole.Width, whole.Height, parts);
        }
    }
}
