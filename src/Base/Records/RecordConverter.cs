using System.Text.Json;

namespace Base;

internal sealed class RecordConverter(Type type) : JsonConverter
{
    private const int MaxNameLength = 128;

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
        Span<char> name = stackalloc char[MaxNameLength];
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            var length = reader.ValueSpan.Length <= MaxNameLength ? reader.CopyString(name) : 0;
            reader.Read();
            if (!fields.TryFind(name[..length], out var field))
                reader.Skip();
            else if (field.Converter.Read(ref reader) is { } value)
                field.Set(record, value);
        }
    }

    public override void Write(Utf8JsonWriter writer, object value)
    {
        writer.WriteStartObject();
        foreach (var field in fields)
        {
            if (!field.Converter.IsSupported)
                continue;
            writer.WritePropertyName(field.Name);
            if (field.Get(value) is { } inner)
                field.Converter.Write(writer, inner);
            else
                writer.WriteNullValue();
        }
        writer.WriteEndObject();
    }
}
