using System.Text.Encodings.Web;
using System.Text.Json;

namespace Balance;

/// <summary>
/// Writes configuration files that are easy to read and compare: each value and each row of a list is on its own line.
/// </summary>
public static class ConfigurationWriter
{
    private static readonly JsonSerializerOptions Options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static void Write(string path, params (string Name, object Value)[] values)
    {
        var lines = values.Select(value => $"  \"{value.Name}\": {Text(value.Value)}");
        File.WriteAllText(path, $"{{\n{string.Join(",\n", lines)}\n}}\n");
    }

    private static string Text(object value)
    {
        if (value is not IEnumerable<object> rows)
            return OnOneLine(value);
        var lines = rows.Select(row => "    " + OnOneLine(row));
        return $"[\n{string.Join(",\n", lines)}\n  ]";
    }

    private static string OnOneLine(object value)
    {
        var tree = JsonSerializer.SerializeToElement(value, Options);
        if (tree.ValueKind != JsonValueKind.Object)
            return tree.GetRawText();
        var fields = tree.EnumerateObject().Select(field => $"\"{field.Name}\": {field.Value.GetRawText()}");
        return $"{{ {string.Join(", ", fields)} }}";
    }
}
