using System.Text.Encodings.Web;
using System.Text.Json;

namespace Balance;

/// <summary>
/// Writes configuration files that are easy to read and compare: each value and each row of a list is on its own line.
/// </summary>
public static class ConfigurationWriter
{
    private static readonly JsonSerializerOptions Options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static void Write(string path, params (string Name, object Value)[] values) =>
        File.WriteAllText(path, $"{{\n{string.Join(",\n", values.Select(value => $"  \"{value.Name}\": {Text(value.Value)}"))}\n}}\n");

    private static string Text(object value) => value is IEnumerable<object> rows
        ? $"[\n{string.Join(",\n", rows.Select(row => "    " + OnOneLine(row)))}\n  ]"
        : OnOneLine(value);

    private static string OnOneLine(object value)
    {
        var tree = JsonSerializer.SerializeToElement(value, Options);
        return tree.ValueKind == JsonValueKind.Object
            ? $"{{ {string.Join(", ", tree.EnumerateObject().Select(field => $"\"{field.Name}\": {field.Value.GetRawText()}"))} }}"
            : tree.GetRawText();
    }
}
