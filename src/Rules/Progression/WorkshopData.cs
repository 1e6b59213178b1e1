namespace Rules;

public class WorkshopData
{
    public List<CharacterItemData>? items;
    public List<CharacterItemData> skins = [];
    public List<RuneItemData> runes = [];
    public List<PetItemData> pets = [];
    public List<GemItemData>? gems;
    public int invent_limit;
    public WorkshopPartsData? parts;
    public WorkshopCreateData? create;
    public WorkshopCreateData? melt;
    public int reroll_cnt;
    public int reduce_create_time;
    public int reroll_ads;
    public int speedup_create_ads;
    public int speedup_melt_ads;
}

/// <summary>A job of the workshop: none while "idle", done once no time is left.</summary>
public class WorkshopCreateData
{
    public string state = "";
    public int level;
    public int timeleft;
    public string rarity = "rare";
    public string slottype = "";
}

/// <summary>The change of one parts counter; an empty key changes nothing.</summary>
public class WorkshopPartData
{
    public string key = "";

    /// <summary>The new count, when <see cref="add"/> is 0.</summary>
    public int value;

    public int add;
}

/// <summary>Counters of the wallet, under the wallet's own names.</summary>
public class WorkshopPartsData
{
    public int parts_common;
    public int parts_uncommon;
    public int parts_rare;
    public int parts_epic;
    public int parts_legendary;
    public int gorvinium;
}

public class WorkshopSpeedupData
{
    public int ruby = -1;
    public int timeleft;
    public int tokens_add;
}

/// <summary>A star of an item, or the next level of a rune or a pet. Balances below 0 haven't changed.</summary>
public class WorkshopUpgradeItemData
{
    public int item_id;
    public int coins = -1;
    public int ruby = -1;
    public int stars;
    public int value;
    public int new_lvl;
    public string rune = "";
    public string pet = "";
    public WorkshopPartData? part;

    /// <summary>By how much the item is better now; the game's own.</summary>
    public int gain;
}

/// <summary>What of an item was drawn anew; the rest is empty.</summary>
public class WorkshopRerollItemData
{
    public int item_id;
    public int coins = -1;

    /// <summary>The free rerolls that are left, those of the workshop and those that offers brought.</summary>
    public int reroll_cnt = -1;

    public int item_reroll = -1;
    public int value;

    /// <summary>Its key, effect and percent: "kick,fire:95".</summary>
    public string skill = "";

    /// <summary>The stat that has come for the old one: "dodge:4".</summary>
    public string ext_var = "";

    public WorkshopPartData? part;
    public CharacterItemData? item;

    /// <summary>The stat that had to go, and by how much the item is better now; the game's own.</summary>
    public string replaced = "";

    public int gain;
}

/// <summary>A free reroll for a video.</summary>
public class RerollAdsData
{
    /// <summary>Above 0 the reroll has come with something else, and the count stays.</summary>
    public int reroll_add;

    public int reroll_cnt;
    public int tokens_add;
}

public class WorkshopCreateItemData
{
    public string state = "";
    public int timeleft;
    public int coins = -1;
    public List<WorkshopPartData> parts = [];
}

public class WorkshopCollectItemData
{
    public string state = "";

    /// <summary>Of the next item that is crafted.</summary>
    public int level;

    public CharacterItemData? item;
}

public class WorkshopMeltPartsData
{
    public string state = "";
    public int timeleft;
    public int coins = -1;
    public WorkshopPartData? part;
}

public class WorkshopCollectGorviniumData
{
    public string state = "";
    public WorkshopPartData? part;
}

public class BreakToPartsData
{
    public WorkshopPartData? part;
    public int idBreak;
    public string rarity = "";
}
