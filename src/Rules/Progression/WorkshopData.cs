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

    /// <summary>Free rerolls from offers; -1 if the server doesn't tell.</summary>
    public int item_reroll = -1;

    public int reduce_create_time;
    public int reroll_ads;
    public int speedup_create_ads;
    public int speedup_melt_ads;
}

/// <summary>A job of the workshop. The state is "idle" without a job. A job is done when no time is left.</summary>
public class WorkshopCreateData
{
    public string state = "";
    public int level;
    public int timeleft;
    public string rarity = "rare";
    public string slottype = "";
}

/// <summary>Change of a resource in the wallet. Without a key nothing changes.</summary>
public class WorkshopPartData
{
    public string key = "";

    /// <summary>New amount. Only used if <see cref="add"/> is 0.</summary>
    public int value;

    public int add;
}

/// <summary>Amounts of resources, named as in the wallet.</summary>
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

/// <summary>Answer to upgrading an item, a rune or a pet. Balances are -1 if unchanged.</summary>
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

    /// <summary>Percent by which the item is better now. Set by the client.</summary>
    public int gain;
}

/// <summary>Answer to a reroll. Only what has changed is filled in.</summary>
public class WorkshopRerollItemData
{
    public int item_id;
    public int coins = -1;

    /// <summary>Free rerolls left: those of the workshop, and those from offers.</summary>
    public int reroll_cnt = -1;

    public int item_reroll = -1;
    public int value;

    /// <summary>New skill: key, element and percent, such as "kick,fire:95".</summary>
    public string skill = "";

    /// <summary>New stat, such as "dodge:4".</summary>
    public string ext_var = "";

    public WorkshopPartData? part;
    public CharacterItemData? item;

    /// <summary>The stat that was replaced, and the percent by which the item is better now. Set by the client.</summary>
    public string replaced = "";

    public float gain;
}

/// <summary>Answer to watching a video for a free reroll.</summary>
public class RerollAdsData
{
    /// <summary>If above 0, the reroll was added in another way, and <see cref="reroll_cnt"/> isn't used.</summary>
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

    /// <summary>Level of the next item that is crafted.</summary>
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
