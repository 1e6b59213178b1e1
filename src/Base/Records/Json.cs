using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Json.Nodes;
using System.Text.Json;
using System.Text;

namespace Base;

/// <summary>
/// Records as JSON. A key fills the field of exactly its name; unknown keys are passed over, and a value that doesn't
/// fit leaves the field as it was. Text that isn't JSON reads as nothing, never as an error.
/// </summary>
public static class Json
{
    private static readonly JsonReaderOptions Reading = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
    };

    private static readonly JsonWriterOptions Writing = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private static readonly JsonDocumentOptions Branching = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
        AllowDuplicateProperties = false,
    };

    /// <summary>A new record (or list, or map) with what the text holds; null when the text isn't one.</summary>
    public static T? Read<T>(string? text) where T : class => (T?)Read(typeof(T), text);

    public static object? Read(Type type, string? text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return null;
        try
        {
            var reader = Start(text);
            var value = JsonForm.Of(type).Read(ref reader);
            reader.Read(); // fails when anything follows
            return value;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            return null;
        }
    }

    /// <summary>
    /// Writes the text over a record: each of its keys replaces the field of that name whole, all others stay.
    /// False when the text isn't an object; the record is then unchanged.
    /// </summary>
    public static bool ReadOver(object record, string? text)
    {
        var type = record.GetType();
        if (Read(type, text) == null)
            return false;
        var reader = Start(text!);
        ((RecordForm)JsonForm.Of(type)).Fill(record, ref reader);
        return true;
    }

    public static string Write(object value)
    {
        var buffer = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(buffer, Writing))
            JsonForm.Of(value.GetType()).Write(writer, value);
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    /// <summary>The text as a tree, for documents whose shape is only known at run time; null when it isn't JSON.</summary>
    public static JsonNode? Tree(string? text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return null;
        try
        {
            return JsonNode.Parse(text, documentOptions: Branching);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static Utf8JsonReader Start(string text)
    {
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(text), Reading);
        reader.Read();
        return reader;
    }
}
