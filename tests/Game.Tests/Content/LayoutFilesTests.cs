using System.Reflection;
using System.Text.RegularExpressions;
using Engine;

namespace Game.Tests;

public class LayoutFilesTests : ScreenTest
{
    private static readonly string folder = Path.Combine(Engine.Content.Folder, "layouts");
    private readonly NullabilityInfoContext nullability = new();

    [Fact]
    public void Whatever_a_layout_names_is_there_and_its_classes_get_what_they_need()
    {
        Files.CopyConfiguration();
        var missing = new List<string>();
        foreach (var (name, text) in All())
        {
            // Pieces are read with the screens that they stand in.
            if (name == "kit/palette" || IsPiece(text)) continue;
            var root = Layouts.Find(name)!.Create(Root);
            missing.AddRange(root.FindAllBelow<Component>().SelectMany(Unbound).Select(field => $"{name}: nothing has bind=\"{field}\""));
            CreateTemplates(root);
            root.Destroy();
        }
        Assert.Empty(Problems);
        Assert.Empty(missing);
    }

    /// <summary>So that whoever looks for a piece looks through few, and changes no other area with his own.</summary>
    [Fact]
    public void The_kit_holds_only_what_several_areas_use_or_its_sheets_show()
    {
        var layouts = All();
        var pieces = layouts.Where(static layout => IsPiece(layout.Text)).Select(static layout => layout.Name).ToList();
        Assert.Equal(pieces.Count, pieces.DistinctBy(Path.GetFileName).Count());

        layouts.AddRange(from file in Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "Widgets"), "*.xml") select ("sheet", File.ReadAllText(file)));
        Assert.Empty(from piece in pieces
                     where piece.StartsWith("kit/")
                     let users = layouts.Where(layout => Regex.IsMatch(layout.Text, $@"<{Path.GetFileName(piece)}\b")).Select(static layout => layout.Name.Split('/')[0])
                     where users.Distinct().Count() == 1 && users.First() is not ("kit" or "sheet" or "scenes")
                     select $"{piece} belongs to {users.First()}");
    }

    private static List<(string Name, string Text)> All() =>
    [
        .. from file in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories)
           select (Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'), File.ReadAllText(file)),
    ];

    private static bool IsPiece(string text) => text.Contains("<Piece");

    /// <summary>Makes one of each template in the layout, as their fields and calls are only looked up then.</summary>
    private static void CreateTemplates(Node root)
    {
        foreach (var component in root.FindAllBelow<Component>().ToList())
            foreach (var field in component.GetType().GetFields().Where(static field => field.FieldType == typeof(Template)))
                if (field.GetValue(component) is Template template) CreateTemplates(template.Create(component.Node));
    }

    /// <summary>Fields for something on the screen that must not be empty, and are.</summary>
    private IEnumerable<string> Unbound(Component component) =>
        from field in component.GetType().GetFields()
        where field.FieldType == typeof(Node) || field.FieldType == typeof(Template) || field.FieldType.IsAssignableTo(typeof(Component))
        where field.GetValue(component) == null && nullability.Create(field).ReadState == NullabilityState.NotNull
        select field.Name;
}
