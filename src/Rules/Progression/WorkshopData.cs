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

public class BreakToPartsData
{
    public WorkshopPartData? part;
    public int idBreak;
    public string rarity = "";
}
