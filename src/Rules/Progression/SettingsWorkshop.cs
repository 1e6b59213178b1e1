namespace Rules;

/// <summary>"workshop.json": crafting, melting and recycling.</summary>
public class SettingsWorkshop
{
    public SettingsWorkshopCreateData create = new();

    /// <summary>By how many percent of the hero's level what it crafts is ahead of what he finds.</summary>
    public RarityIntData ahead = new();

    public SettingsWorkshopMeltData melt = new();
    public RarityIntData recycle = new();

    /// <summary>What the smith gives to whom he sees for the first time.</summary>
    public WorkshopPartsData welcome = new();
}

/// <summary>What an item of each rarity is crafted from.</summary>
public class SettingsWorkshopCreateData
{
    public SettingsWorkshopCreateItemData uncommon = new();
    public SettingsWorkshopCreateItemData rare = new();
    public SettingsWorkshopCreateItemData epic = new();
    public SettingsWorkshopCreateItemData legendary = new();
    public SettingsWorkshopCreateItemData alien = new();
}

public class SettingsWorkshopCreateItemData
{
    public int parts_common;
    public int parts_uncommon;
    public int parts_rare;
    public int parts_epic;
    public int parts_legendary;
    public int gorvinium;
    public int coins;
    /// <summary>In hours.</summary>
    public int time;
}

/// <summary>Parts [0], coins [1] and hours [2] that a melt takes, and the Gorvinium [3] that it brings.</summary>
public class SettingsWorkshopMeltData
{
    public int[] common = [];
    public int[] uncommon = [];
    public int[] rare = [];
    public int[] epic = [];
    public int[] legendary = [];
}

/// <summary>"item_upgrade.json": what stars and rerolls cost, by the item's rarity.</summary>
public class SettingsItemsUpgrade
{
    public SettingsItemsUpgradeItem common = new();
    public SettingsItemsUpgradeItem uncommon = new();
    public SettingsItemsUpgradeItem rare = new();
    public SettingsItemsUpgradeItem epic = new();
    public SettingsItemsUpgradeItem legendary = new();
    public SettingsItemsUpgradeItem alien = new();
}

/// <summary>Parts and coins for each star; coins for a new value [0], bonus stat [1] and skill [2].</summary>
public class SettingsItemsUpgradeItem
{
    public int[] lvl_1 = [];
    public int[] lvl_2 = [];
    public int[] lvl_3 = [];
    public int[] lvl_4 = [];
    public int[] lvl_5 = [];
    public int[] reroll = [];
}
