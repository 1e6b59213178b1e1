namespace Rules;

/// <summary>Answer of wearing an item.</summary>
public class CharacterWearData
{
    /// <summary>The item that left the slot, 0 when it was empty.</summary>
    public int prev_item;

    public int idWear;
}

public class ClearNewItemData
{
    public bool done;
    public int id = -1;
}

/// <summary>Answer of buying inventory cells.</summary>
public class BuyExtraSlotsData
{
    public int invent_limit;
    public int invent_buy_cnt;
    public int coins = -1;
    public int ruby = -1;
}

/// <summary>"inventory.json": the size of the inventory. The game goes by "global.json".</summary>
public class SettingsInventory
{
    public int items_limit;
    public int enlarge_items_cnt;
    public int enlarge_buy_limit;
    public int[] buy_prices = [];
}

/// <summary>Answer of rolling an item anew as a whole.</summary>
public class RerollNewItemData
{
    public int ruby = -1;

    /// <summary>The free full rerolls that are left for the item's rarity; below 0 there was no change.</summary>
    public int full_reroll = -1;

    public CharacterItemData item = new();
}

/// <summary>Free full rerolls that an offer has brought.</summary>
public class FullRerollData
{
    public int reroll_add;
}
