namespace LocalServer;

/// <summary>A request as it came: nothing in it is to be trusted.</summary>
/// <param name="Session">Empty without one.</param>
/// <param name="Path">A group and an action, "hero/wear_item", or a group alone.</param>
/// <param name="Word">
/// The same when a request comes again because its answer was lost: then it is answered as before, and nothing is paid,
/// given or left to chance twice. Empty from a game that doesn't ask again.
/// </param>
internal sealed record Asked(string Session, string Path, IReadOnlyDictionary<string, string> Form, string Word = "")
{
    /// <summary>The text of a field, "" without it.</summary>
    public string Text(string field) => Form.GetValueOrDefault(field, "");
}
