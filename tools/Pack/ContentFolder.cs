using System.Xml.Linq;
using Engine.Art;

namespace Pack;

/// <summary>
/// Reads all drawings of the content folder. Most files are one drawing, but pets also give icons, fighters a portrait, and an
/// outfit gives a drawing for each item.
/// </summary>
public static class ContentFolder
{
    /// <summary>Folders of small drawings that some screens show large. Their drawings also get a large version.</summary>
    private static readonly HashSet<string> FoldersShownLarge =
    [
        "sprites/items",
        "sprites/icons",
        "sprites/icons/Awards",
        "sprites/icons/Gems",
        "sprites/icons/Keys",
        "sprites/icons/Leagues",
        "sprites/icons/Scrolls",
        "sprites/Avatars",
        "sprites/Popups/Clans",
        "sprites/Popups/Clans/Signs",
        "sprites/Popups/Misc/BuffsPermanent",
        "sprites/Popups/Offers/Items",
        "sprites/Popups/ShopNew/Coins",
        "sprites/Popups/ShopNew/Crystals",
        "sprites/Popups/ShopNew/Dust",
        "sprites/Popups/ShopNew/Gorvinium",
        "sprites/Popups/ShopNew/Ruby",
        "sprites/Popups/ShopNew/Tokens",
    ];

    public static List<Drawing> ReadDrawings(string folder, Action<string, SvgError> report)
    {
        var heroFile = Path.Combine(folder, "models", "gorvin.svg");
        var hero = new Lazy<Drawing>(() => SvgReader.Read("models/gorvin", SvgFile.Load(heroFile)));
        return Directory.EnumerateFiles(folder, "*.svg", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal)
            .AsParallel()
            .AsOrdered()
            .SelectMany(TryRead)
            .ToList();

        IEnumerable<Drawing> TryRead(string file)
        {
            try
            {
                var name = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
                return Path.GetDirectoryName(name) == "outfits" ? Outfit.Read(file, hero.Value) : Read(folder, name, file);
            }
            catch (SvgError error)
            {
                report(file, error);
                return [];
            }
        }
    }

    private static IEnumerable<Drawing> Read(string folder, string name, string file)
    {
        var root = SvgFile.Load(file);
        var drawing = SvgReader.Read(name, root);
        var ownName = Path.GetFileName(name);
        switch (Path.GetDirectoryName(name)!.Replace('\\', '/'))
        {
            case "models":
                var portrait = CreatePortrait(folder, "sprites/Avatars/" + ownName, root);
                return portrait == null ? [drawing] : [drawing, portrait];
            case "models/pets":
                // A pet's model also gives its item icon and the icon of its attack.
                var groups = root.Elements(SvgReader.Svg + "g").ToList();
                var icons = Icon.DrawBothSizes("sprites/items/" + ownName, root, groups).ToList();
                var small = icons[0];
                return [drawing, .. icons, new Drawing("sprites/icons/Skills/" + ownName, small.Width, small.Height, small.Root)];
            case "models/chests" when root.Descendants().Any(e => e.Attribute("id")?.Value == "lock_plate"):
                return [drawing, Icon.Large.Draw(ChestIcon(ownName) + Drawing.LargeEnding, root, ClosedParts(root))];
            case var parent when FoldersShownLarge.Contains(parent) && !IsChest(name):
                return [drawing, Icon.Large.Enlarge(name + Drawing.LargeEnding, root)];
            default:
                return [drawing];
        }
    }

    private static string ChestIcon(string chest) => "sprites/icons/Awards/" + (chest == "chest" ? chest : "chest_" + chest);

    /// <summary>Large chest icons are made from the chests' models, not from the small icons.</summary>
    private static bool IsChest(string name) => name.StartsWith(ChestIcon("chest"));

    private static IEnumerable<XElement> ClosedParts(XElement chest) => chest.Descendants()
        .Where(e => e.Attribute("id")?.Value is "body_front" or "cover" or "lock_plate")
        .Select(Icon.CopyWithAncestors);

    /// <summary>Makes a fighter's portrait from his head; null if he has a portrait of his own.</summary>
    private static Drawing? CreatePortrait(string folder, string name, XElement root)
    {
        if (File.Exists(Path.Combine(folder, name + ".svg")))
            return null;
        var head = root.Descendants().FirstOrDefault(e => e.Attribute("id")?.Value == "head");
        return head == null ? null : Icon.Portrait.Draw(name, root, [Icon.CopyWithAncestors(head)]);
    }
}
