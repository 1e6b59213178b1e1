using Engine;

namespace Game.Tests;

public class LayoutFilesTests : ScreenTest
{
    [Fact]
    public void Whatever_a_layout_names_is_there()
    {
        Files.WriteAll();
        var folder = Path.Combine(Engine.Content.Folder, "layouts");
        foreach (var file in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories))
        {
            var name = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
            // Pieces of the kit are read with the screens that they stand in.
            if (!name.StartsWith("kit/")) Layouts.Find(name)!.Create(Root).Destroy();
        }
        Assert.Empty(Problems);
    }
}
