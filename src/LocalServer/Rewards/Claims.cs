namespace LocalServer;

/// <summary>
/// What a player has collected of all that one gets only once. Each list has a name, such as "season_pass", and holds keys
/// joined by commas, as the game reads such lists.
/// </summary>
internal sealed class Claims
{
    public Dictionary<string, string> Taken = [];

    /// <summary>Refuses what was taken before.</summary>
    public void Take(string list, string key)
    {
        if (IsTaken(list, key))
            throw new Refused(Code.Senseless, $"{key} of {list} was collected before");
        var taken = KeysOf(list);
        Taken[list] = taken == "" ? key : taken + "," + key;
    }

    public bool IsTaken(string list, string key) => KeysOf(list).Split(',').Contains(key);

    public string KeysOf(string list) => Taken.GetValueOrDefault(list, "");

    /// <summary>Everything on the list can be collected again, as when a new season begins.</summary>
    public void Clear(string list) => Taken.Remove(list);
}
