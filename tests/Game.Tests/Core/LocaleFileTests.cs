using System.Text.RegularExpressions;
using System.Xml.Linq;
using Engine.Records;

namespace Game.Tests.Core;

public partial class LocaleFileTests
{
    private static readonly string Content = Path.Combine(AppContext.BaseDirectory, "content");

    [Fact]
    public void The_English_texts_are_in_order_and_have_all_that_layouts_name()
    {
        var texts = Json.Read<OrderedDictionary<string, string>>(File.ReadAllText(Path.Combine(Content, "locale", "English.json")))!;
        Assert.Equal(texts.Keys.Order(StringComparer.Ordinal), texts.Keys);

        var areas = texts.Keys.Select(key => key.Split('.')[0]).ToHashSet();
        var missing = from file in Directory.EnumerateFiles(Path.Combine(Content, "layouts"), "*.xml", SearchOption.AllDirectories)
                      from attribute in XDocument.Load(file).Descendants().Attributes()
                      where Key().IsMatch(attribute.Value) && areas.Contains(attribute.Value.Split('.')[0]) && !texts.ContainsKey(attribute.Value)
                      select $"{Path.GetFileName(file)}: {attribute.Value}";
        Assert.Empty(missing);
    }

    [GeneratedRegex(@"^[A-Z]\w*(\.\w+)+$")]
    private static partial Regex Key();
}
