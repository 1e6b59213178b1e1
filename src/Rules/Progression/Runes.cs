namespace Rules;

public class RuneItemData
{
    public int stamp;
    public string key = "";
    public string slottype = "";
    public string rarity = "";
    public int level;
    public bool is_wearing;
    public bool is_new;
    public bool allowWear = true;
}

/// <summary>Answer to wearing a rune and to taking it off.</summary>
public class RuneWearData
{
    public string rune = "";
    public string prev_item = "";
    public bool unwear;
}

public class ClearNewRuneData
{
    public bool done;
    public string key = "";
}

public class SettingsRunes
{
    public List<SettingsRunesItem> items = [];
}

public class SettingsRunesItem
{
    public string keyword = "";
    public string slottype = "";
    public string rarity = "";
    public int max_lvl;

    /// <summary>
    /// In percent, for each level: the chance that the rune is triggered, or the increase of the stat that it improves.
    /// </summary>
    public string[] upgrades = [];

    /// <summary>
    /// For runes that strike, the damage in percent of the hero's attack; for all others, the stat that they improve.
    /// </summary>
    public string values = "";
}
