using System.Collections;
using System.Text.Json;

namespace Base;

internal sealed class ListConverter(Type type) : JsonConverter
{
    private readonly JsonConverter entry = Of(type.GenericTypeArguments[0]);

    public override object? Read(ref Utf8JsonReader reader)
    {
        var list = (IList)Activator.CreateInstance(type)!;
        return ReadInto(list, entry, ref reader) ? list : null;
    }

    public override void Write(Utf8JsonWriter writer, object value) => Write(writer, (IList)value, entry);

    internal static bool ReadInto(IList list, JsonConverter entry, ref Utf8JsonReader reader)
    {
        if (reader.TokenType != JsonTokenType.StartArray)
        {
            reader.Skip();
            return false;
        }
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            if ((entry.Read(ref reader) ?? entry.Placeholder) is { } value)
                list.Add(value);
        return true;
    }

    internal static void Write(Utf8JsonWriter writer, IList list, JsonConverter entry)
    {
        writer.WriteStartArray();
        foreach (var value in list)
            if (value != null)
                entry.Write(writer, value);
            else
                writer.WriteNullValue();
        writer.WriteEndArray();
    }
}
