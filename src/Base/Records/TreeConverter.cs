using System.Text.Json;
using System.Text.Json.Nodes;

namespace Base;

/// <summary>A value without a record class, kept as a JSON tree.</summary>
internal sealed class TreeConverter(Type type) : JsonConverter
{
    public override object? Read(ref Utf8JsonReader reader)
    {
        var node = JsonNode.Parse(ref reader);
        return type.IsInstanceOfType(node) ? node : null;
    }

    public override void Write(Utf8JsonWriter writer, object value) => ((JsonNode)value).WriteTo(writer);
}
