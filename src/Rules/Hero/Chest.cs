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

/// <summary>
/// A chest that a fight has brought. It waits closed: its things are the player's when he lifts the lid, and until then
/// nothing else shows them.
/// </summary>
public class WonChest
{
    public int id;
    public string chest = "";
    public List<CharacterItemData> chest_items = [];
}

/// <summary>"chests.json": what the chests hold.</summary>
public class SettingsChestsData
{
    /// <summary>What is in the first chests of the campaign, one after the other: "helmet:uncommon".</summary>
    public string[] first = [];

    public SettingsChestsItemData[] items = [];
}

public class SettingsChestsItemData
{
    public string skin = "";
    public int count;

    /// <summary>By how many percent of his level its items are ahead of others that a hero finds.</summary>
    public int ahead;

    /// <summary>
    /// The same at the highest level for a chest that was bought or won as a prize, growing from <see cref="ahead"/> with the
    /// hero's level; 0 for the same items as in a chest from a fight.
    /// </summary>
    public int prize_ahead;

    public RarityFloatData rarity_chances = new();
}
