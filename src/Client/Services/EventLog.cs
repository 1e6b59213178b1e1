using System.Text.Encodings.Web;
using System.Text.Json;

namespace Client;

/// <summary>Writes the analytics reports to a file on the player's own machine, one line of JSON each.</summary>
public sealed class EventLog(DataFolder folder, string file)
{
    private const int MaxBytes = 256 * 1024;

    private static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public void Write(string service, string name, IReadOnlyDictionary<string, object> values)
    {
        var report = new { time = DateTime.UtcNow, service, name, values };
        folder.Append(file, JsonSerializer.Serialize(report, Readable) + "\n", MaxBytes);
    }
}
