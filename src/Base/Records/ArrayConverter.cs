using System.Collections;
using System.Text.Json;

namespace Base;

internal sealed class ArrayConverter(Type type) : JsonConverter
{
    private readonly JsonConverter entry = Of(type);

    public override object? Read(ref Utf8JsonReader reader)
    {
        var values = new ArrayList();
        return ListConverter.ReadInto(values, entry, ref reader) ? values.ToArray(type) : null;
    }

    public override void Write(Utf8JsonWriter writer, object value) => ListConverter.Write(writer, (IList)value, entry);
}
