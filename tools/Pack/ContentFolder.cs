using Engine.Art;

namespace Pack;

/// <summary>The drawings that a content folder gives: each file is one, only an outfit is many.</summary>
public static class ContentFolder
{
    public static List<Drawing> Drawings(string folder, Action<string, SvgError> report)
    {
        var hero = new Lazy<Drawing>(() => Read(folder, Path.Combine(folder, "models", "gorvin.svg")));
        return Directory.EnumerateFiles(folder, "*.svg", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal)
            .AsParallel().AsOrdered()
            .SelectMany(file =>
            {
                try
                {
                    return Path.GetDirectoryName(file) == Path.Combine(folder, "outfits")
                        ? Outfit.Read(file, hero.Value)
                        : [Read(folder, file)];
                }
                catch (SvgError error)
                {
                    report(file, error);
                    return [];
                }
            })
            .ToList();
    }

    private static Drawing Read(string folder, string file)
    {
        var name = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
        return SvgReader.Read(name, File.ReadAllText(file));
    }
}
