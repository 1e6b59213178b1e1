namespace Game;

/// <summary>One item in full.</summary>
public class ItemInfoOpenData : OpenDataPopup
{
    public CharacterItemData itemData = new();

    /// <summary>The gems of the hero who owns the item.</summary>
    public GemsHandlerData? gemsHandlerData;

    /// <summary>The player's own item, to wear or to break up.</summary>
    public bool isShowButton;
}

public class ItemRecycleOpenData : OpenDataPopup
{
    public CharacterItemData itemData = new();

    /// <summary>Runs when the player agrees.</summary>
    public Action? action;
}

/// <summary>Lets the player pick one of his items; "onItemSelected" tells which.</summary>
public class ItemSelectOpenData : OpenDataPopup
{
    /// <summary>A rarity, or "any".</summary>
    public string rarity = "any";

    public bool withGemSlotsOnly;
}

public class ItemSelectEventParam : ISimpleEventParam
{
    public int id;
}

/// <summary>What the hero carries in one slot, to choose from.</summary>
public class SlotSelectOpenData(SlotSelectOpenData.SlotSelectType slotSelectType, string slotType, CharacterData characterData) : OpenDataPopup
{
    public enum SlotSelectType { none, item, rune, pet, skin }

    public SlotSelectType slotSelectType = slotSelectType;
    public CharacterData characterData = characterData;

    /// <summary>An item's slot for items and runes, "pet", or the part that a skin covers.</summary>
    public string slotType = slotType;
}
