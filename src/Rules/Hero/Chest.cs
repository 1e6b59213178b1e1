namespace Rules;

/// <summary>Answer of opening a chest.</summary>
public class Chest
{
    public string chest = "";
    public List<CharacterItemData> chest_items = [];
    public int advert_count;
    public int advert_exp;
    public int campaign_uncommon_exp;
    public int campaign_rare_exp;
    public bool campaign_alien_first;
    public int coins = -1;
    public int ruby = -1;
    public int tokens_add;
    public int daily_exp;
    public string pet_created = "";
    public string pet = "";
}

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
