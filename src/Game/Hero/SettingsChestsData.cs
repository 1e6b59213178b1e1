namespace Game.Hero;

/// <summary>"chests.json": what the chests hold.</summary>
public class SettingsChestsData
{
    public SettingsChestsItemData[] items = [];
}

public class SettingsChestsItemData
{
    public string skin = "";
    public int count;
    public RarityFloatData rarity_chances = new();
}
