using System.Text.Json;

namespace Base;

internal sealed class RecordForm(Type type) : JsonForm
{
    private const int LongestName = 128;

    private readonly Fields fields = Fields.Of(type);

    public override object? Read(ref Utf8JsonReader reader)
    {
        if (reader.TokenType != JsonTokenType.StartObject)
        {
            reader.Skip();
            return null;
        }
        var record = Activator.CreateInstance(type)!;
        Fill(record, ref reader);
        return record;
    }

    /// <summary>
    /// Sets the fields that the JSON object has keys for. Fields without a key, or with an unreadable value, stay as they are.
    /// </summary>
    public void Fill(object record, ref Utf8JsonReader reader)
    {
        Span<char> name = stackalloc char[LongestName];
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            var length = reader.ValueSpan.Length <= LongestName ? reader.CopyString(name) : 0;
            reader.Read();
            if (!fields.TryFind(name[..length], out var field))
                reader.Skip();
            else if (field.Form.Read(ref reader) is { } value)
                field.Set(record, value);
        }
    }

    public override void Write(Utf8JsonWriter writer, object value)
    {
        writer.WriteStartObject();
        foreach (var field in fields)
        {
            if (!field.Form.Exists)
                continue;
            writer.WritePropertyName(field.Name);
            if (field.Get(value) is { } inner)
                field.Form.Write(writer, inner);
            else
                writer.WriteNullValue();
        }
        writer.WriteEndObject();
    }
}
