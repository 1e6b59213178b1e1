using System.Text.Encodings.Web;
using System.Text.Json;

namespace Game;

/// <summary>
/// Keeps the reports on the player's own machine, a line of JSON each. When the file is full it makes place for a new one,
/// and the one before it goes.
/// </summary>
public sealed class EventLog(DataFolder folder, string file)
{
    private const int Largest = 256 * 1024;

    private static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public void Write(string service, string name, IReadOnlyDictionary<string, object> values)
    {
        if (folder.Size(file) > Largest) folder.Move(file, file + ".old");
        folder.Append(file, JsonSerializer.Serialize(new { time = DateTime.UtcNow, service, name, values }, Readable) + "\n");
    }
}
