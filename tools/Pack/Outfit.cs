using System.Xml.Linq;
using Engine.Art;
using SkiaSharp;

namespace Pack;

/// <summary>
/// Everything a hero wears of one family, drawn in place over him: a group for each anchor, named without "_slot". It
/// becomes the drawings the game asks for by name: a part for each anchor, and icons (<see cref="OutfitIcon"/>).
/// </summary>
public sealed class Outfit
{
    /// <summary>The right hand is held up, the left one hangs: the mirrored glove is turned by so many degrees.</summary>
    private const float HangingHand = -55;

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
            .Where(g => g.Attribute("id") != null && !g.Ancestors().Any(a => a.Attribute("id") != null || a.Name.LocalName == "defs"))
            .ToDictionary(g => g.Attribute("id")!.Value);
    }

    /// <summary>The drawings of the family that this file holds. <paramref name="hero"/> is the model with the anchors.</summary>
    public static IEnumerable<Drawing> Read(string file, Drawing hero)
    {
        var outfit = new Outfit(Path.GetFileNameWithoutExtension(file), SvgFile.Load(file));
        outfit.HangOn(hero);
        return outfit.Worn().Concat(OutfitIcon.All(outfit.family, outfit.root, outfit.groups)).ToList();
    }

    /// <summary>The drawing that hangs on an anchor: "boots_ul" of the kitchen is "models/items/boots_kitchen_ul".</summary>
    public static string NameOf(string family, string group)
    {
        var slot = group.Split('_')[0];
        return $"models/items/{slot}_{family}{group[slot.Length..]}";
    }

    private void HangOn(Drawing hero)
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

    /// <summary>What is drawn on the right alone is worn mirrored on the left.</summary>
    private XElement Mirror(string group, SKPoint pivot, Drawing hero)
    {
        var right = group[..^1] + "r";
        if (!group.EndsWith('l') || !groups.TryGetValue(right, out var original))
            throw new SvgError(root, $"there is no group \"{group}\"");
        var from = hero.Root.Find(right + "_slot")!.Pivot;
        var turn = group == "gloves_l" ? HangingHand : 0;
        var transform = FormattableString.Invariant(
            $"translate({pivot.X} {pivot.Y}) rotate({turn}) scale(-1 1) translate({-from.X} {-from.Y})");
        var mirrored = new XElement(original.Name, original.Attributes(),
            new XElement(original.Name, new XAttribute("transform", transform), original.Elements()));
        mirrored.Descendants().Attributes("id").Remove();
        mirrored.SetAttributeValue("id", group);
        original.AddAfterSelf(mirrored);
        return mirrored;
    }

    private IEnumerable<Drawing> Worn()
    {
        var whole = SvgReader.Read(family, root);
        foreach (var group in Groups)
            yield return new Drawing(NameOf(family, group), whole.Width, whole.Height,
                new Part("", default, new Dictionary<string, string>(), [whole.Root.Find(group)!]));
    }
}
