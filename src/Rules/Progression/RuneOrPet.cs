namespace Rules;

/// <summary>
/// What is the same for runes and pets. The player can have each of them only once, so its key identifies it. The workshop raises
/// its level.
/// </summary>
public abstract class RuneOrPet
{
    public int stamp;
    public string key = "";
    public string rarity = "";
    public int level;
    public bool is_wearing;
    public bool is_new;
    public bool allowWear = true;

    /// <summary>"rune" or "pet", as in rewards, requests and texts.</summary>
    public abstract string Kind { get; }

    /// <summary>A hero wears one in each slot. The slot of all pets is "pet".</summary>
    public abstract string Slot { get; }

    /// <summary>Null if the configuration doesn't have this key.</summary>
    public SettingsRuneOrPet? Settings => AppSettings.FindRuneOrPet(key);

    public bool HasNextLevel => level < Settings?.max_lvl;

    /// <summary>Its level after so many upgrades. Those beyond the highest level are lost.</summary>
    public int LevelAfter(int upgrades) => Math.Min(level + upgrades, Settings!.max_lvl);

    /// <summary>The entry of <see cref="SettingsRuneOrPet.upgrades"/> for a level; "" if the configuration has none.</summary>
    public string GetPercent(int atLevel) =>
        Settings is { upgrades.Length: > 0 } data ? Misc.getArrayValue(data.upgrades, atLevel) : "";

    /// <summary>Wears it instead of the one in its slot.</summary>
    /// <param name="owned">All runes and pets of the hero.</param>
    /// <returns>The one that was worn before; null for none.</returns>
    public RuneOrPet? Wear(IEnumerable<RuneOrPet> owned)
    {
        var previous = owned.FirstOrDefault(other => other.is_wearing && other.Slot == Slot && other != this);
        previous?.is_wearing = false;
        (is_wearing, is_new) = (true, false);
        return previous;
    }
}

public abstract class SettingsRuneOrPet
{
    public string keyword = "";
    public string rarity = "";
    public int max_lvl;

    /// <summary>
    /// In percent, for each level: the chance that a rune is triggered, the increase of the stat that it improves, or the strength
    /// of a pet's strikes.
    /// </summary>
    public string[] upgrades = [];

    /// <summary>A new one for a hero.</summary>
    public abstract RuneOrPet Create();
}
