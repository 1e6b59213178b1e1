using System.Reflection;
using Engine;

namespace Game.Tests;

public class LayoutFilesTests : ScreenTest
{
    private readonly NullabilityInfoContext nullability = new();

    [Fact]
    public void Whatever_a_layout_names_is_there_and_its_classes_get_what_they_need()
    {
        Files.WriteAll();
        var folder = Path.Combine(Engine.Content.Folder, "layouts");
        var missing = new List<string>();
        foreach (var file in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories))
        {
            var name = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
            // Pieces of the kit are read with the screens that they stand in.
            if (name.StartsWith("kit/")) continue;
            var root = Layouts.Find(name)!.Create(Root);
            missing.AddRange(root.AllBelow<Component>().SelectMany(Unbound).Select(field => $"{name}: nothing has bind=\"{field}\""));
            root.Destroy();
        }
        Assert.Empty(Problems);
        Assert.Empty(missing);
    }

    /// <summary>Fields for something on the screen that must not be empty, and are.</summary>
    private IEnumerable<string> Unbound(Component component) =>
        from field in component.GetType().GetFields()
        where field.FieldType == typeof(Node) || field.FieldType == typeof(Template) || field.FieldType.IsAssignableTo(typeof(Component))
        where field.GetValue(component) == null && nullability.Create(field).ReadState == NullabilityState.NotNull
        select field.Name;
}
