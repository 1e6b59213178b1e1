using Engine.Art;

namespace Pack;

/// <summary>The drawings that a content folder gives: each file is one, but a pet has an icon too, and an outfit is many.</summary>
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
                    return Path.GetDirectoryName(name) == "outfits" ? Outfit.Read(file, hero.Value) : Read(name, file);
                }
                catch (SvgError error)
                {
                    report(file, error);
                    return [];
                }
            })
            .ToList();
    }

    private static IEnumerable<Drawing> Read(string name, string file)
    {
        var root = SvgFile.Load(file);
        var drawing = SvgReader.Read(name, root);
        return name.StartsWith("models/pets/")
            ? [drawing, Icon.Draw("sprites/items/" + Path.GetFileName(name), root, root.Elements(SvgReader.Svg + "g"))]
            : [drawing];
    }
}
