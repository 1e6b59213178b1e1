using System.Collections;
using System.Text.Json;

namespace Base;

internal sealed class MapConverter(Type type) : JsonConverter
{
    private readonly JsonConverter entry = Of(type.GenericTypeArguments[1]);

    public override object? Read(ref Utf8JsonReader reader)
    {
        var map = (IDictionary)Activator.CreateInstance(type)!;
        if (reader.TokenType != JsonTokenType.StartObject)
        {
            // Some servers write an empty map as an empty list.
            var ahead = reader;
            var isEmpty = reader.TokenType == JsonTokenType.StartArray
                && ahead.Read()
                && ahead.TokenType == JsonTokenType.EndArray;
            reader.Skip();
            return isEmpty ? map : null;
        }

        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            var name = reader.GetString()!;
            reader.Read();
            if (entry.Read(ref reader) is { } value)
                map[name] = value;
        }
        return map;
    }

    public override void Write(Utf8JsonWriter writer, object value)
    {
        writer.WriteStartObject();
        foreach (DictionaryEntry pair in (IDictionary)value)
        {
            writer.WritePropertyName((string)pair.Key);
            if (pair.Value != null)
                entry.Write(writer, pair.Value);
            else
                writer.WriteNullValue();
        }
        writer.WriteEndObject();
    }
}
