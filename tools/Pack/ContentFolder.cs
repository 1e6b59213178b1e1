using System.Xml.Linq;
using Engine.Art;

namespace Pack;

/// <summary>
/// The drawings that a content folder gives: each file is one, but a pet has icons too, a fighter a portrait, and an outfit
/// is many.
/// </summary>
public static class ContentFolder
{
    public static List<Drawing> Drawings(string folder, Action<string, SvgError> report)
    {
        var hero = new Lazy<Drawing>(() =>
            SvgReader.Read("models/gorvin", SvgFile.Load(Path.Combine(folder, "models", "gorvin.svg"))));
        return Directory.EnumerateFiles(folder, "*.svg", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal)
            .AsParallel().AsOrdered()
            .SelectMany(file =>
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
            })
            .ToList();
    }

    private static IEnumerable<Drawing> Read(string folder, string name, string file)
    {
        var root = SvgFile.Load(file);
        var drawing = SvgReader.Read(name, root);
        if (Path.GetDirectoryName(name) == "models")
            return Portrait(folder, "sprites/Avatars/" + Path.GetFileName(name), root) is { } portrait ? [drawing, portrait] : [drawing];
        if (!name.StartsWith("models/pets/"))
            return [drawing];
        // A pet is a thing that one owns, and a way to strike.
        var pet = Path.GetFileName(name);
        var icon = Icon.Thing.Draw("sprites/items/" + pet, root, root.Elements(SvgReader.Svg + "g"));
        return [drawing, icon, new Drawing("sprites/icons/Skills/" + pet, icon.Width, icon.Height, icon.Root)];
    }

    /// <summary>Who has no portrait of his own is shown by his head.</summary>
    private static Drawing? Portrait(string folder, string name, XElement root)
    {
        if (File.Exists(Path.Combine(folder, name + ".svg")))
            return null;
        var head = root.Descendants().FirstOrDefault(e => e.Attribute("id")?.Value == "head");
        return head == null ? null : Icon.Portrait.Draw(name, root, [Icon.Alone(head)]);
    }
}
