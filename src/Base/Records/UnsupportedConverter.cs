using System.Text.Json;

namespace Base;

internal sealed class UnsupportedConverter : JsonConverter
{
    public override bool IsSupported => false;

    public override object? Read(ref Utf8JsonReader reader)
    {
        reader.Skip();
        return null;
    }

    public override void Write(Utf8JsonWriter writer, object value) => writer.WriteNullValue();
}
