namespace Game;

/// <summary>An item, to be shown with all details.</summary>
public class ItemInfoOpenData : OpenDataPopup
{
    public CharacterItemData itemData = new();

    /// <summary>The gems of the item's owner.</summary>
    public GemsHandlerData? gemsHandlerData;

    /// <summary>True for the player's own item, which can be worn and recycled.</summary>
    public bool isShowButton;
}

public class ItemRecycleOpenData : OpenDataPopup
{
    public CharacterItemData itemData = new();

    /// <summary>Runs when the player agrees.</summary>
    public Action? action;
}

/// <summary>Lets the player choose one of his items. The choice is sent as "onItemSelected".</summary>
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

/// <summary>Opens the choice of what the hero wears in one slot.</summary>
public class SlotSelectOpenData(
    SlotSelectOpenData.SlotSelectType slotSelectType, string slotType, CharacterData characterData) : OpenDataPopup
{
    public enum SlotSelectType { none, item, rune, pet, skin }

    public SlotSelectType slotSelectType = slotSelectType;
    public CharacterData characterData = characterData;

    /// <summary>The slot of an item or a rune, "pet", or for a skin "armor", "weapon" or "shield".</summary>
    public string slotType = slotType;
}
