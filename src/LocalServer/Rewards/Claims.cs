namespace LocalServer;

/// <summary>
/// Remembers which one-time rewards a player has collected. Each list has a name, such as "invitations", and holds keys joined by
/// commas, as in the protocol.
/// </summary>
internal sealed class Claims
{
    public Dictionary<string, string> Taken = [];

    /// <summary>Adds a key, or refuses the request if it was collected before.</summary>
    public void Take(string list, string key)
    {
        if (IsTaken(list, key))
            throw new Refused(ErrorCode.InvalidRequest, $"\"{key}\" of the list \"{list}\" was collected before");
        var taken = KeysOf(list);
        Taken[list] = taken == "" ? key : taken + "," + key;
    }

    public bool IsTaken(string list, string key) => KeysOf(list).Split(',').Contains(key);

    public string KeysOf(string list) => Taken.GetValueOrDefault(list, "");
}
