namespace LocalServer;

/// <summary>A request as it came: nothing in it is to be trusted.</summary>
/// <param name="Session">Empty without one.</param>
/// <param name="Path">A group and an action, "hero/wear_item", or a group alone.</param>
internal sealed record Asked(string Session, string Path, IReadOnlyDictionary<string, string> Form)
{
    /// <summary>The text of a field, "" without it.</summary>
    public string Text(string field) => Form.GetValueOrDefault(field, "");
}
