using System.Text.Json;

namespace Base;

internal sealed class NoForm : JsonForm
{
    public override bool Exists => false;

    public override object? Read(ref Utf8JsonReader reader)
    {
        reader.Skip();
        return null;
    }

    public override void Write(Utf8JsonWriter writer, object value) => writer.WriteNullValue();
}
