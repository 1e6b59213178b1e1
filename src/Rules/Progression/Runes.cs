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

/// <summary>Answer of wearing a rune and of taking it off.</summary>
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

/// <summary>"runes.json": the runes.</summary>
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
    /// <summary>Percent by level.</summary>
    public string[] upgrades = [];

    /// <summary>Of a rune that strikes, the percent of attack it does; of the others, the stat they raise.</summary>
    public string values = "";
}
