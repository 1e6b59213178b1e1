namespace Game.Progression;

/// <summary>"pets2.json": the pets.</summary>
public class SettingsPets
{
    public List<SettingsPetItem> items = [];
}

public class SettingsPetItem
{
    public string keyword = "";
    public string rarity = "";
    public int max_lvl;
    /// <summary>Percent by level.</summary>
    public string[] upgrades = [];
    /// <summary>Inserted into the pet's description.</summary>
    public string[] vars = [];
}
