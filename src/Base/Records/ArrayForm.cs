using System.Collections;
using System.Text.Json;

namespace Base;

internal sealed class ArrayForm(Type type) : JsonForm
{
    private readonly JsonForm entry = Of(type);

    public override object? Read(ref Utf8JsonReader reader)
    {
        var values = new ArrayList();
        return ListForm.ReadInto(values, entry, ref reader) ? values.ToArray(type) : null;
    }

    public override void Write(Utf8JsonWriter writer, object value) => ListForm.Write(writer, (IList)value, entry);
}
