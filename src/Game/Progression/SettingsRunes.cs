namespace Game.Progression;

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
