namespace Rules;

/// <summary>Answer to wearing an item.</summary>
public class CharacterWearData
{
    /// <summary>Id of the item taken off, 0 for none.</summary>
    public int prev_item;

    public int idWear;
}

public class ClearNewItemData
{
    public bool done;
    public int id = -1;
}

/// <summary>Answer to buying bag cells.</summary>
public class BuyExtraSlotsData
{
    public int invent_limit;
    public int invent_buy_cnt;
    public int coins = -1;
    public int ruby = -1;
}

/// <summary>"inventory.json": size of the bag. The game uses the values in "global.json" instead.</summary>
public class SettingsInventory
{
    public int items_limit;
    public int enlarge_items_cnt;
    public int enlarge_buy_limit;
    public int[] buy_prices = [];
}

/// <summary>Answer to rerolling all of an item.</summary>
public class RerollNewItemData
{
    public int ruby = -1;

    /// <summary>Free full rerolls left for the item's rarity; -1 if unchanged.</summary>
    public int full_reroll = -1;

    public CharacterItemData item = new();
}

/// <summary>Free full rerolls from an offer.</summary>
public class FullRerollData
{
    public int reroll_add;
}
