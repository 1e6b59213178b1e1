using System.Text.Json;

namespace Base;

internal sealed class BoolConverter : JsonConverter
{
    public override object Placeholder => false;

    public override object? Read(ref Utf8JsonReader reader)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.True:
                return true;
            case JsonTokenType.False:
                return false;
            case JsonTokenType.Number:
                return reader.GetDouble() != 0;
            case JsonTokenType.String when reader.ValueTextEquals("1") || reader.ValueTextEquals("true"):
                return true;
            case JsonTokenType.String when reader.ValueTextEquals("0") || reader.ValueTextEquals("false"):
                return false;
            default:
                reader.Skip();
                return null;
        }
    }

    public override void Write(Utf8JsonWriter writer, object value) => writer.WriteBooleanValue((bool)value);
}
