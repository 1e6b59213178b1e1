using System.Text.Encodings.Web;
using System.Text.Json;

namespace Game;

/// <summary>Keeps the reports on the player's own machine, a line of JSON each.</summary>
public sealed class EventLog(DataFolder folder, string file)
{
    private const int Full = 256 * 1024;

    private static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public void Write(string service, string name, IReadOnlyDictionary<string, object> values)
    {
        folder.Append(file, JsonSerializer.Serialize(new { time = DateTime.UtcNow, service, name, values }, Readable) + "\n", Full);
    }
}
